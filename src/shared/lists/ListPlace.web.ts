import { createContext } from '@/kit/createContext'

/** What the boxes of a list's rows know of it. */
export const ListPlace = createContext({
  isAtTop: true,
  /** How high each row was when it was last drawn. */
  heights: new Map<string, number>(),
})
