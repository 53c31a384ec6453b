import { type ReactNode, use } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { createContext } from '@/kit/createContext'
import { Pressable, type PressableProps } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Icon } from '@/shared/pictures/Icon'
import type { RowLabel } from './entries'

/** All labels of a form have the same width, so that the values are aligned. */
export const LabelWidth = createContext(80)

type RowProps = Partial<RowLabel> & {
  /** Puts the label above the control. */
  isWide?: boolean
  onPress?: () => void
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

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
  /** The selected value as text. */
  text?: string
}

/** A row whose value is selected elsewhere. */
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

/** A `Chosen` row that opens the selection when pressed. */
export const ChosenRow = ({ onPress, ...row }: ChosenProps & Pick<PressableProps, 'onPress'>) => (
  <Pressable label={chosenLabel(row, row.text)} onPress={onPress}>
    <Chosen {...row} />
  </Pressable>
)

/** The row's label for screen readers. */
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
