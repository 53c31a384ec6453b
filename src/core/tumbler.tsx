import { type ComponentType, type ReactNode, useSyncExternalStore } from 'react'

/** A layer around the app: a component and its props. */
export type TumblerPlugin<Props extends object = object> = {
  component: ComponentType<Props & { children?: ReactNode }>
  props?: Props
  /** Handlers by the name of an update. They return the props to change, from the update's value and the current props. */
  subscribes?: Record<string, (value: never, current: Props) => Partial<Props> | Promise<Partial<Props>>>
}
type Layer = { component: ComponentType<{ children?: ReactNode }>; props: object; subscribes: TumblerPlugin['subscribes'] }
/** Called when the app is assembled. All plugins load in parallel. */
type PluginSource = () => unknown

/**
 * Assembles the app's root from plugins, the first one outermost. Named updates change the props of a plugin later, for example
 * to switch the language without a restart.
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

  /** Waits for every plugin, and rejects if one of them fails. */
  async render(app: ReactNode) {
    const plugins = (await Promise.all(this.sources.map(source => source()))) as TumblerPlugin[]
    this.layers = plugins.map(({ component, props = {}, subscribes = {} }) => ({ component, props, subscribes }))
    return <Root tumbler={this}>{app}</Root>
  }

  /**
   * Triggers a named update. `step` returns its value from the current props of each plugin that listens to it.
   * Resolves when the new props are applied.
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

export const tumbler = new Tumbler()

function Root({ tumbler, children }: { tumbler: Tumbler; children: ReactNode }) {
  const layers = useSyncExternalStore(tumbler.subscribe, tumbler.getLayers, tumbler.getLayers)
  let tree = children
  for (const { component: Component, props } of [...layers].reverse()) tree = <Component {...props}>{tree}</Component>
  return tree
}
