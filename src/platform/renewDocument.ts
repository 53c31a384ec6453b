export type Renewal =
  /** A new document is on its way. */
  | 'begun'
  /** Nothing answers. */
  | 'offline'
  /** It has been tried, and did not help. */
  | 'vain'

type Options = { isAsked?: boolean /** Done before the present document goes. */; prepare?: () => Promise<unknown> }

/** An app brings all of its code along. */
export const renewDocument = async (_options?: Options): Promise<Renewal> => 'vain'
