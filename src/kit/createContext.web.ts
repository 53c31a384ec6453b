/** DOM portals keep their contexts, so the web needs no special handling. */
export { createContext } from 'react'
export const provideToOverlays = () => {}
