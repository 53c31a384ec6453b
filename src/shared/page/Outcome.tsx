import { View } from 'react-native'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { type Action, ActionRow } from '@/shared/cards/ActionRow'
import { Icon } from '@/shared/pictures/Icon'

type Props = { isDone: boolean; title: string; note?: string; actions: readonly Action[] }

/** The result of a submitted form, with buttons to go on. */
export const Outcome = ({ isDone, title, note, actions }: Props) => (
  <View style={styles.outcome}>
    <View style={[styles.picture, { backgroundColor: isDone ? themes.$statusFinish : themes.$primaryColor }]}>
      <Icon type={isDone ? 'checkmark' : 'cross'} size={56} color={themes.$white} />
    </View>
    <Text accessibilityRole="header" style={texts.title}>
      {title}
    </Text>
    {!!note && <Text style={styles.note}>{note}</Text>}
    <ActionRow actions={actions} />
  </View>
)

const styles = createStyle({
  outcome: { alignItems: 'center', paddingTop: 48, paddingHorizontal: 24, gap: 4 },
  picture: { width: 96, height: 96, marginBottom: 12, alignItems: 'center', justifyContent: 'center', borderRadius: 48 },
  note: { ...texts.note, textAlign: 'center' },
})
