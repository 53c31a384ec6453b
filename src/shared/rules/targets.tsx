import { View } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { RecordSection } from '@/shared/cards/RecordPage'
import { Icon } from '@/shared/pictures/Icon'
import { labelOf } from '@/vocabulary/dictionary'
import { CLIENT_TYPE_MAP } from '@/vocabulary/promotionRules'
import { type Fact, Facts } from './Facts'

/** A section with the customers that a rule applies to. Pressing one opens its terms. */
export const targets = <Line extends { clientType?: string }>(
  lines: readonly Line[] = [],
  facts: readonly Fact<Line>[],
  open: (position: number) => void,
): RecordSection<unknown> => ({
  title: '活动对象',
  rows: lines.map((line, position) => ({
    draw: () => (
      <Pressable accessibilityRole="link" style={[styles.line, position > 0 && styles.next]} onPress={() => open(position)}>
        <View style={styles.texts}>
          <Text style={styles.name}>{labelOf(CLIENT_TYPE_MAP, line.clientType)}</Text>
          <Facts of={facts} record={line} />
        </View>
        <Icon type="right" size={12} color={themes.$colorTextNote} />
      </Pressable>
    ),
  })),
})

const styles = createStyle({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 8 },
  next: { borderTopWidth: 1, borderColor: '$lightGrayBorder' },
  texts: { flex: 1, gap: 4 },
  name: texts.strong,
})
