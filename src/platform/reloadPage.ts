export type ReloadResult =
  /** The page is reloading. */
  | 'reloading'
  /** The server does not respond. */
  | 'offline'
  /** Reloading has already failed to help, or would discard unsaved input. */
  | 'failed'

type Options = {
  /** The user has asked for another attempt, so the page reloads even if that has not helped before. */
  isRetry?: boolean
  /** The whole page is missing. Then the page reloads even if that discards unsaved input on previous pages. */
  isPage?: boolean
}

/** Apps have all of their code installed, so reloading cannot help. */
export const reloadPage = async (_options?: Options): Promise<ReloadResult> => 'failed'

/** Sets what to run before the page reloads. */
export const beforeReload = (_run: () => Promise<unknown>) => {}

/** Prevents a reload that would discard unsaved input. Returns a function that allows it again. */
export const preventReload = () => () => {}
