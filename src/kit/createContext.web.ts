/** What floats above a page knows its contexts: browsers can draw elsewhere without moving. */
export { createContext } from 'react'
export const carryToLayers = () => {}
