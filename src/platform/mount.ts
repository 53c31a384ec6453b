import type { ComponentType } from 'react'
import { AppRegistry } from 'react-native'

/** Phones look for the root component under this name: `scripts/rootComponent.js`. */
export const mount = (Root: ComponentType) => AppRegistry.registerComponent('PeltoMobile', () => Root)
