import { type StyleProp, View, type ViewStyle } from 'react-native'
import sign from '@/../assets/icon-foreground.png'
import { CommonImage } from '@/kit/CommonImage'
import { createStyle } from '@/kit/style'

/** The app as it looks among others on a phone. */
export const AppSign = ({ size, style }: { size: number; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.sign, { width: size, height: size, borderRadius: size * 0.23 }, style]}>
    {/* It has wide edges, which phones cut off their icons, too. */}
    <CommonImage source={sign} style={[styles.drawing, { width: size * 1.4, height: size * 1.4, margin: -size * 0.2 }]} />
  </View>
)

const styles = createStyle({
  sign: { overflow: 'hidden', backgroundColor: '$primaryColor' },
  drawing: { backgroundColor: 'transparent' },
})
