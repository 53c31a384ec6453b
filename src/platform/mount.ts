import type { ComponentType } from 'react'
import { AppRegistry } from 'react-native'

/** The native apps start the root component by this name, see `scripts/rootComponent.js`. */
export const mount = (Root: ComponentType) => AppRegistry.registerComponent('PeltoMobile', () => Root)
