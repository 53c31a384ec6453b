import type { watchClosing as onPhones } from './watchClosing'

export const watchClosing: typeof onPhones = run => {
  window.addEventListener('pagehide', run)
  return () => window.removeEventListener('pagehide', run)
}
