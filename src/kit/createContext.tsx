import { type Context, createContext as create, type ReactNode, use } from 'react'

/** A context that overlays can read as well. On phones, they render outside the tree of their page. */
export function createContext<T>(initial: T) {
  const context = create(initial)
  carryToLayers(context)
  return context
}

/** Makes a library's context available to overlays. */
export function carryToLayers<T>(Known: Context<T>) {
  carriers.push(content => <Known value={use(Known)}>{content}</Known>)
}

const carriers: ((content: ReactNode) => ReactNode)[] = []

/**
 * Wraps content that renders in another tree in the current value of every registered context. Call it while rendering.
 * Lazy-loaded code may register more contexts later. An open overlay keeps its first `count`: one more wrapper would remount its
 * content.
 */
export const withContexts = (content: ReactNode, count: number) =>
  carriers.slice(0, count).reduce((inner, carry) => carry(inner), content)
export const countContexts = () => carriers.length
