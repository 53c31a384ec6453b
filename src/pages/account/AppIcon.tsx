import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Drawing } from '@/kit/Drawing'
import { createStyle } from '@/kit/style'

/** The app's icon as phones display it. Drawn as a vector, so that the sign-in page does not wait for an image. */
export const AppIcon = ({ size, style }: { size: number; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.sign, { width: size, height: size, borderRadius: size * 0.23 }, style]}>
    <Drawing shapes={house} canvas={[64, 64]} size={size} />
  </View>
)

/** Same as `public/favicon.svg`. */
const house = [
  {
    d: 'M32 11 53 28a2 2 0 0 1-1 3H12a2 2 0 0 1-1-3ZM16 35h9v6h-9Zm11 0h10v6H27Zm12 0h9v6h-9ZM16 43h4v6h-4Zm6 0h9v6h-9Zm11 0h9v6h-9Zm11 0h4v6h-4Z',
    color: '#fff',
    solid: true,
  },
]

const styles = createStyle({ sign: { overflow: 'hidden', backgroundColor: '$primaryColor' } })
