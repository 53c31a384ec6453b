export type Renewal =
  /** A new document is on its way. */
  | 'begun'
  /** Nothing answers. */
  | 'offline'
  /** It has been tried, and did not help. */
  | 'vain'

/** An app brings all of its code along. */
export const renewDocument = async (_options?: { isAsked?: boolean }): Promise<Renewal> => 'vain'
