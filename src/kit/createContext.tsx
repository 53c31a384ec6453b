import { type Context, createContext as create, type ReactNode, use } from 'react'

/** A context that is also known in what floats above a page: phones draw that elsewhere. */
export function createContext<T>(initial: T) {
  const context = create(initial)
  carryToLayers(context)
  return context
}

/** The same for a library's context. */
export function carryToLayers<T>(Known: Context<T>) {
  carriers.push(content => <Known value={use(Known)}>{content}</Known>)
}

const carriers: ((content: ReactNode) => ReactNode)[] = []

/**
 * Called while drawing: gives what is to be drawn elsewhere all that is known here. Contexts that come with the code of later pages
 * would begin what stands there anew: it goes on with as many as there were at first.
 */
export const withContexts = (content: ReactNode, count: number) =>
  carriers.slice(0, count).reduce((inner, carry) => carry(inner), content)
export const countContexts = () => carriers.length
