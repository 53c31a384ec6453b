import { type ComponentType, type ReactNode, useSyncExternalStore } from 'react'

/** A layer of the client's root: a component around everything below it, and its properties. */
export type TumblerPlugin<Props extends object = object> = {
  component: ComponentType<Props & { children?: ReactNode }>
  props?: Props
  /** By the name of an update: gives the properties to change, from the update's value and the current properties. */
  subscribes?: Record<string, (value: never, current: Props) => Partial<Props> | Promise<Partial<Props>>>
}
type Layer = { component: ComponentType<{ children?: ReactNode }>; props: object; subscribes: TumblerPlugin['subscribes'] }
/** Called when the root is put together; several start their work side by side. */
type PluginSource = () => unknown

/**
 * Puts the client's root together from plugins, the first one outermost. Later code changes one plugin's properties
 * through a named update: that is how the language or the site changes without a restart.
 */
export class Tumbler {
  private sources: PluginSource[] = []
  private layers: Layer[] = []
  private listeners = new Set<() => void>()

  plugin<Props extends object>(source: () => TumblerPlugin<Props> | Promise<TumblerPlugin<Props>>) {
    this.sources.push(source)
    return this
  }

  reset() {
    this.sources = []
    this.layers = []
    return this
  }

  /** Waits for every plugin; fails when one of them does. */
  async render(app: ReactNode) {
    const plugins = (await Promise.all(this.sources.map(source => source()))) as TumblerPlugin[]
    this.layers = plugins.map(({ component, props = {}, subscribes = {} }) => ({ component, props, subscribes }))
    return <Root tumbler={this}>{app}</Root>
  }

  /**
   * Fires a named update: `step` gives its value from the current properties of each plugin that listens to it.
   * Resolves when the new properties are in force.
   */
  async trigger<Props extends object>(name: string, step: (current: Props) => unknown) {
    await Promise.all(
      this.layers.map(async (layer, index) => {
        const handler = layer.subscribes?.[name]
        if (!handler) return
        const current = layer.props as Props
        const value = await step(current)
        const changes = await handler(value as never, current as never)
        this.layers = this.layers.map((each, at) => (at === index ? { ...each, props: { ...each.props, ...changes } } : each))
        for (const listener of this.listeners) listener()
      }),
    )
  }

  subscribe = (listener: () => void) => {
    this.listeners.add(listener)
    return () => this.listeners.delete(listener)
  }

  getLayers = () => this.layers
}

/** The client's one kernel. */
export const tumbler = new Tumbler()

function Root({ tumbler, children }: { tumbler: Tumbler; children: ReactNode }) {
  const layers = useSyncExternalStore(tumbler.subscribe, tumbler.getLayers, tumbler.getLayers)
  let tree = children
  for (const { component: Component, props } of [...layers].reverse()) tree = <Component {...props}>{tree}</Component>
  return tree
}
