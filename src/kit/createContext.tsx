import { type Context, createContext as create, type ReactNode, use } from 'react'

/** A context that overlays can read as well. On phones, they render outside the tree of their page. */
export function createContext<T>(initial: T) {
  const context = create(initial)
  provideToOverlays(context)
  return context
}

/** Makes a library's context available to overlays. */
export function provideToOverlays<T>(Provided: Context<T>) {
  providers.push(content => <Provided value={use(Provided)}>{content}</Provided>)
}

const providers: ((content: ReactNode) => ReactNode)[] = []

/**
 * Wraps content that renders in another tree in the current value of every registered context. Call it while rendering.
 * Lazy-loaded code may register more contexts later. An open overlay keeps its first `count`: one more wrapper would remount its
 * content.
 */
export const withContexts = (content: ReactNode, count: number) =>
  providers.slice(0, count).reduce((inner, provide) => provide(inner), content)
export const countContexts = () => providers.length
