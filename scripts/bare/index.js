import 'expo'
import { AppRegistry, Text, View } from 'react-native'

const Page = () => (
  <View testID="bare">
    <Text>首页</Text>
  </View>
)

AppRegistry.registerComponent('Bare', () => Page)
AppRegistry.runApplication('Bare', { rootTag: document.getElementById('root') })
