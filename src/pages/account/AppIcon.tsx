import { type StyleProp, View, type ViewStyle } from 'react-native'
import sign from '@/../assets/icon-foreground.png'
import { CommonImage } from '@/kit/CommonImage'
import { createStyle } from '@/kit/style'

/** The app's icon as phones display it. */
export const AppIcon = ({ size, style }: { size: number; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.sign, { width: size, height: size, borderRadius: size * 0.23 }, style]}>
    {/* Cropped like on phones, since the image has wide margins. */}
    <CommonImage source={sign} style={[styles.drawing, { width: size * 1.4, height: size * 1.4, margin: -size * 0.2 }]} />
  </View>
)

const styles = createStyle({
  sign: { overflow: 'hidden', backgroundColor: '$primaryColor' },
  drawing: { backgroundColor: 'transparent' },
})
