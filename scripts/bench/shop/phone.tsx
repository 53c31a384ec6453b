import 'expo'
import { AppRegistry, FlatList, Image, Pressable, Text, View } from 'react-native'
import { Shop } from './Shop'

// The same shop for phones, with a list in its second tab.

const rows = Array.from({ length: 1000 }, (_, index) => ({ id: index, name: `瓷砖 ${index}`, price: (index * 1.37).toFixed(2) }))
const List = () => (
  <FlatList
    data={rows}
    keyExtractor={({ id }) => String(id)}
    renderItem={({ item }) => (
      <Pressable style={{ flexDirection: 'row', padding: 12 }}>
        <Image source={{ uri: 'https://mall.example.com/none.png' }} style={{ width: 96, height: 96 }} />
        <View style={{ flex: 1, marginLeft: 8 }}>
          <Text numberOfLines={2}>{item.name}</Text>
          <Text>￥{item.price}</Text>
        </View>
      </Pressable>
    )}
  />
)

AppRegistry.registerComponent('PeltoMobile', () => () => <Shop List={List} />)
