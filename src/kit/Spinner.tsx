import { use } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Drawing } from './Drawing'
import { firstIcons } from './icons/firstIcons'
import { LocaleContext } from './Provider'
import { Spin } from './Spin'
import { createStyle, ThemeManager } from './style'
import { Text } from './Text'

export type SpinnerProps = {
  text?: string
  size?: number
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<ViewStyle>
  testID?: string
}

/** A spinner with an optional text. */
export function Spinner({ text, size = 36, style, textStyle, testID }: SpinnerProps) {
  const label = text || (use(LocaleContext) === 'zh-cn' ? '加载中' : 'Loading')
  return (
    <View style={[styles.wrapper, style]} role="progressbar" aria-label={label} testID={testID}>
      <Spin>
        <Drawing shapes={firstIcons.loading} size={size} color={['#E5E5E5', String(ThemeManager.get('color_primary'))]} />
      </Spin>
      {!!text && (
        <Text style={[styles.text, textStyle]} numberOfLines={2}>
          {text}
        </Text>
      )}
    </View>
  )
}

const styles = createStyle({
  wrapper: { alignItems: 'center', justifyContent: 'center', margin: 'auto' },
  text: { marginTop: 8, paddingHorizontal: 4, fontSize: 12, lineHeight: 16, textAlign: 'center', color: '$colorGrayText' },
})
