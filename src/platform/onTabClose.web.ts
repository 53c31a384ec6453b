import type { onTabClose as onPhones } from './onTabClose'

export const onTabClose: typeof onPhones = run => {
  window.addEventListener('pagehide', run)
  return () => window.removeEventListener('pagehide', run)
}
