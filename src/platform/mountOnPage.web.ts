import { AppRegistry } from 'react-native'

export const mountOnPage = (name: string) => AppRegistry.runApplication(name, { rootTag: document.getElementById('root') })
