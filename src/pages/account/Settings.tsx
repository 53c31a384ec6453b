import { View } from 'react-native'
import { type Translatable, useTranslate } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Icon } from '@/shared/pictures/Icon'

export type Setting = {
  label: Translatable
  /** Text on the right, before the arrow. */
  extra?: string
  /** Not pressable. */
  isPlain?: boolean
  when?: boolean
  press?: () => unknown
}

export function Settings({ rows }: { rows: readonly Setting[] }) {
  const translate = useTranslate()
  return (
    <View style={styles.list}>
      {rows
        .filter(({ when = true }) => when)
        .map(({ label, extra, isPlain = false, press }, index) => (
          <Pressable
            key={translate(label)}
            disabled={!press}
            style={[styles.row, index > 0 && styles.line]}
            onPress={() => void press?.()}
          >
            <Text style={styles.label}>{translate(label)}</Text>
            {!!extra && (
              <Text style={styles.extra} numberOfLines={1}>
                {extra}
              </Text>
            )}
            {!isPlain && <Icon type="right" size={16} style={styles.arrow} />}
          </Pressable>
        ))}
    </View>
  )
}

const styles = createStyle({
  list: { borderRadius: '$radius_common', overflow: 'hidden', backgroundColor: '$white' },
  row: { flexDirection: 'row', alignItems: 'center', height: 56, marginHorizontal: 12 },
  line: { borderTopWidth: 1, borderColor: '$lightGrayBorder' },
  label: { ...texts.body, flexGrow: 1 },
  extra: { ...texts.note, flexShrink: 1, marginLeft: 12 },
  arrow: { marginLeft: 4, color: '$colorIconAssist' },
})
