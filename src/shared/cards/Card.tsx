import { Fragment, type ReactNode } from 'react'
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import { FormattedMessage, type Translatable } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Icon } from '@/shared/pictures/Icon'
import { FieldRow, type FieldRowProps, fieldLabel } from './FieldRow'

export type CardField = Omit<FieldRowProps, 'labelWidth'> & {
  /** Replaces the whole row. */
  render?: ReactNode
}

/** A row of a detail card, declared by its page. */
export type Row<T> = {
  /** Shows the row only if this is truthy. */
  when?: (record: T) => unknown
} & (
  | { label: Translatable | ((record: T) => Translatable); value: (record: T) => ReactNode }
  /** Replaces the whole row, for example with attachments or a list. */
  | { draw: (record: T) => ReactNode }
)

/** Applies row definitions to a record: `<Card title="账单" fields={fieldsOf(rows, bill)} />`. Missing values become "-". */
export const fieldsOf = <T,>(rows: readonly Row<T>[], record: T): CardField[] =>
  rows
    .filter(({ when }) => !when || when(record))
    .map(row => {
      if ('draw' in row) return { render: row.draw(record) }
      const { value } = row
      const label = typeof row.label === 'function' ? row.label(record) : row.label
      return {
        label: typeof label === 'string' ? label : <FormattedMessage {...label} style={fieldLabel} />,
        value: orDash(value(record)),
      }
    })

const orDash = (value: ReactNode) => (value || value === 0 ? value : '-')

type Props = {
  fields?: readonly CardField[]
  title?: ReactNode
  /** The record's state, to the right of the title. */
  state?: ReactNode
  subTitle?: ReactNode
  /** A line between the title and the rows. */
  showLine?: boolean
  showFieldsLine?: boolean
  onPress?: () => void
  linesStyle?: StyleProp<ViewStyle>
  leftStyle?: StyleProp<TextStyle>
  rightStyle?: StyleProp<TextStyle>
  rightNumberOfLines?: number
}

/** A white card with the labelled values of a record. */
export function Card({
  fields = [],
  title,
  state,
  subTitle,
  showLine = true,
  showFieldsLine = false,
  onPress,
  linesStyle,
  ...look
}: Props) {
  const hasHeader = !!title || !!subTitle
  const content = (
    <>
      {hasHeader && (
        <View style={styles.header}>
          <View style={styles.texts}>
            {!!title && <Text style={styles.title}>{title}</Text>}
            {!!subTitle && <Text style={styles.subTitle}>{subTitle}</Text>}
          </View>
          {state}
          {onPress && arrow}
        </View>
      )}
      {showLine && <View style={styles.line} />}
      <View style={[styles.rows, linesStyle]}>
        {fields.map(({ render, ...field }, index) => (
          <Fragment key={index}>
            {render ?? (
              <FieldRow
                {...field}
                leftStyle={[look.leftStyle, field.leftStyle]}
                rightStyle={[look.rightStyle, field.rightStyle]}
                rightNumberOfLines={field.rightNumberOfLines ?? look.rightNumberOfLines}
              />
            )}
            {showFieldsLine && index < fields.length - 1 && <View style={styles.line} />}
          </Fragment>
        ))}
      </View>
    </>
  )
  return onPress ? (
    <Pressable accessibilityRole="link" style={styles.card} onPress={() => onPress()}>
      {hasHeader ? (
        content
      ) : (
        <View style={styles.bare}>
          <View style={styles.texts}>{content}</View>
          {arrow}
        </View>
      )}
    </Pressable>
  ) : (
    <View style={styles.card}>{content}</View>
  )
}

const arrow = <Icon type="right" size={12} color={themes.$colorTextNote} />

const styles = createStyle({
  card: { marginTop: 8, marginHorizontal: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  header: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44, paddingHorizontal: 12, paddingVertical: 8 },
  texts: { flex: 1 },
  bare: { flexDirection: 'row', alignItems: 'center', paddingRight: 12 },
  title: texts.title,
  subTitle: { marginTop: 4, fontSize: 12, lineHeight: 18, color: '$colorTextAssist' },
  line: { height: 1, backgroundColor: '$colorBorder' },
  rows: { paddingHorizontal: 12, paddingVertical: 6 },
})
