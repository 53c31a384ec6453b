import { View } from 'react-native'
import { type Translatable, useTranslate } from '@/core/intl'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { FooterBackground } from './FooterBackground'
import { Sending } from './Sending'

export type FootButton = {
  label: Translatable
  press: () => unknown
  /** The button's request is being sent, so the page accepts no changes. */
  busy?: boolean
  disabled?: boolean
}

/** The footer of a page or sheet. The last button is the primary one. */
export function PageFoot({ buttons }: { buttons: readonly FootButton[] }) {
  const translate = useTranslate()
  return (
    <View style={styles.foot}>
      <FooterBackground mustRead />
      {buttons.map(({ label, press, busy, disabled }, index) => (
        <Button
          key={translate(label)}
          type={index === buttons.length - 1 ? 'primary' : 'default'}
          rank="page"
          loading={busy}
          disabled={disabled}
          style={styles.button}
          onPress={() => press()}
        >
          {translate(label)}
        </Button>
      ))}
      <Sending visible={buttons.some(({ busy }) => busy)} />
    </View>
  )
}

const styles = createStyle({
  foot: { flexDirection: 'row', gap: 12, paddingHorizontal: 12, paddingVertical: 8, backgroundColor: '$white' },
  button: { flex: 1 },
})
