export type Renewal =
  /** A new document is on its way. */
  | 'begun'
  /** Nothing answers. */
  | 'offline'
  /** It has been tried, and did not help; or it would cost what somebody has typed. */
  | 'vain'

type Options = {
  isAsked?: boolean
  /** Without it there is nothing to be seen: that is worth what was typed on the pages before. */
  isPage?: boolean
}

/** An app brings all of its code along. */
export const renewDocument = async (_options?: Options): Promise<Renewal> => 'vain'

/** What is to be done before the present document goes. */
export const beforeRenewal = (_run: () => Promise<unknown>) => {}

/** A new document would lose something. Gives how to say that it no longer would. */
export const holdDocument = () => () => {}
