export type Renewal =
  /** The page is reloading. */
  | 'begun'
  /** The server does not respond. */
  | 'offline'
  /** Reloading has already failed to help, or would discard unsaved input. */
  | 'vain'

type Options = {
  isAsked?: boolean
  /** The whole page is missing. Then the page reloads even if that discards unsaved input on previous pages. */
  isPage?: boolean
}

/** Apps have all of their code installed, so reloading cannot help. */
export const renewDocument = async (_options?: Options): Promise<Renewal> => 'vain'

/** Sets what to run before the page reloads. */
export const beforeRenewal = (_run: () => Promise<unknown>) => {}

/** Prevents a reload that would discard unsaved input. Returns a function that allows it again. */
export const holdDocument = () => () => {}
