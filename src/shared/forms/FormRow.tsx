import { type ReactNode, use } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { createContext } from '@/kit/createContext'
import { Pressable, type PressableProps } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Icon } from '@/shared/pictures/Icon'
import type { RowLabel } from './entries'

/** The labels of a form take the same width: so all its values begin at one edge. */
export const LabelWidth = createContext(80)

type RowProps = Partial<RowLabel> & {
  /** The label stands above. */
  isWide?: boolean
  /** What a press on the label does. */
  onPress?: () => void
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** A row of a form: what is asked for, and its control. */
export function FormRow({ label, isRequired, isWide, onPress, style, children }: RowProps) {
  const width = use(LabelWidth)
  return (
    <View style={[styles.row, isWide && styles.wide, style]}>
      {!!label && (
        <Text style={[styles.label, isWide ? styles.labelAbove : { width }]} onPress={onPress}>
          {label}
          {isRequired && <Text style={styles.star}>*</Text>}
        </Text>
      )}
      <View style={!isWide && styles.value}>{children}</View>
    </View>
  )
}

type ChosenProps = RowLabel & {
  hint: string
  /** What has been chosen. */
  text?: string
}

/** A row of a form whose value is chosen elsewhere. */
export const Chosen = ({ hint, text, ...row }: ChosenProps) => (
  <FormRow {...row}>
    <View style={styles.chosen}>
      <Text numberOfLines={2} style={[styles.text, !text && styles.hint]}>
        {text || hint}
      </Text>
      <Icon type="right" size={16} style={styles.arrow} />
    </View>
  </FormRow>
)

/** The same as a button: a press anywhere on the row opens what it is chosen in. */
export const ChosenRow = ({ onPress, ...row }: ChosenProps & Pick<PressableProps, 'onPress'>) => (
  <Pressable label={chosenLabel(row, row.text)} onPress={onPress}>
    <Chosen {...row} />
  </Pressable>
)

/** What a screen reader says of such a row. */
export const chosenLabel = ({ label, hint }: Pick<ChosenProps, 'label' | 'hint'>, text?: string) =>
  [label, text || hint].filter(Boolean).join('：')

const styles = createStyle({
  row: { flexDirection: 'row', minHeight: 48, paddingHorizontal: 12 },
  wide: { flexDirection: 'column', paddingBottom: 14 },
  labelAbove: { paddingBottom: 4 },
  label: { fontSize: 14, lineHeight: 20, paddingVertical: 14, color: '$colorBtnText' },
  star: { color: '$primaryColor' },
  value: { flex: 1, justifyContent: 'center' },
  chosen: { flexDirection: 'row', alignItems: 'center', paddingVertical: 14 },
  text: { ...texts.body, flex: 1 },
  hint: { color: '$colorTextPlaceholder' },
  arrow: { marginLeft: 4, color: '$colorIconAssist' },
})
