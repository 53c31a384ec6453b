import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { Box } from '@/kit/Box'
import { Drawing } from '@/kit/Drawing'
import { firstIcons } from '@/kit/icons/firstIcons'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'

type Props = {
  onPress: () => void
  /** The current keyword. Without it a placeholder is shown. */
  text?: string
  /** Shown before the field, inside the same outline. */
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** A button that looks like a search field and opens the search page. */
export function SearchPill({ onPress, text, children, style }: Props) {
  const { formatMessage } = useIntl()
  const { searchCommonWords } = useCommonData()
  return (
    <Box style={[styles.pill, style]}>
      {children}
      <Pressable accessibilityRole="search" style={styles.field} onPress={onPress}>
        <Drawing shapes={firstIcons.search} size={18} color={themes.$searchBarIconColor} />
        <Text numberOfLines={1} style={styles.text}>
          {text || searchCommonWords?.defaultWord || formatMessage({ id: 'common.search.placeholder', defaultMessage: '请搜索' })}
        </Text>
      </Pressable>
    </Box>
  )
}

const styles = createStyle({
  pill: {
    flex: 1,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 16,
    backgroundColor: '$searchBarFillAssist',
  },
  field: { flex: 1, height: 32, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12 },
  text: { flex: 1, marginLeft: 6, fontSize: 14, color: '$colorTextNote' },
})
