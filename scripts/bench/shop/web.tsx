import { AppRegistry } from 'react-native'
import { Shop } from './Shop'

AppRegistry.registerComponent('Shop', () => Shop)
AppRegistry.runApplication('Shop', { rootTag: document.getElementById('root') })
