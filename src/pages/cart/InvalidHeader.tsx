import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'

/** Heading above goods that are no longer available. */
export function InvalidHeader({ onClear }: { onClear?: () => void }) {
  const { formatMessage } = useIntl()
  return (
    <View style={styles.row}>
      <Text accessibilityRole="header" style={styles.title}>
        {formatMessage({ id: 'trade.cart.table.invalidTitle', defaultMessage: '失效商品' })}
      </Text>
      {onClear && (
        <Pressable style={styles.clear} onPress={onClear}>
          <Text style={styles.clearText}>
            {formatMessage({ id: 'trade.cart.table.clearInvalidBtn', defaultMessage: '清除失效商品' })}
          </Text>
        </Pressable>
      )}
    </View>
  )
}

const styles = createStyle({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 44,
    marginTop: 8,
    paddingHorizontal: 12,
    borderBottomWidth: 1,
    borderColor: '$lightGrayBorder',
    borderTopLeftRadius: '$radius_common',
    borderTopRightRadius: '$radius_common',
    backgroundColor: '$white',
  },
  title: texts.strong,
  clear: { height: 44, justifyContent: 'center' },
  clearText: { ...texts.body, color: '$colorBtnText' },
})
