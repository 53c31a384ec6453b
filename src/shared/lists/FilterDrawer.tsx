import { endOfDay } from 'date-fns/endOfDay'
import { startOfDay } from 'date-fns/startOfDay'
import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { useIntl } from '@/core/intl'
import { between } from '@/core/operations'
import { Button } from '@/kit/Button'
import { Chips } from '@/kit/Chips'
import { Drawer } from '@/kit/Drawer'
import { DatePicker } from '@/kit/Picker/DatePicker'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { useInsets } from '@/kit/useInsets'
import { Icon } from '@/shared/pictures/Icon'
import type { DictOption } from '@/vocabulary/dictionary'

/** What a list can be filtered by: one of some options, or a range of days where there are none. */
export type FilterField = { key: string; label: string; options?: readonly DictOption[] }

export type FilterChoices = {
  /** The code chosen for a field. */
  codes: Record<string, string | undefined>
  /** The first and the last day chosen for a field; either may be open. */
  days: Record<string, { first?: Date; last?: Date } | undefined>
}

type Props = {
  visible: boolean
  fields: readonly FilterField[]
  onConfirm: (choices: FilterChoices) => void
  onReset: () => void
  onClose: () => void
}

/** The filter of a list, from the right. It remembers what was chosen until it is reset. */
export function FilterDrawer({ visible, fields, onConfirm, onReset, onClose }: Props) {
  const { formatMessage } = useIntl()
  const insets = useInsets()
  const [choices, setChoices] = useState<FilterChoices>(nothing)
  const choose = (key: string, code?: string) => setChoices({ ...choices, codes: { ...choices.codes, [key]: code } })
  const chooseDay = (key: string, day: { first?: Date } | { last?: Date }) =>
    setChoices({ ...choices, days: { ...choices.days, [key]: { ...choices.days[key], ...day } } })

  const panel = (
    <View style={[styles.panel, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <View style={styles.header}>
        <Text style={styles.title} accessibilityRole="header">
          筛选
        </Text>
        <Pressable
          label={formatMessage({ id: 'common.modal.close', defaultMessage: '关闭' })}
          style={styles.close}
          onPress={onClose}
        >
          <Icon type="guanbi-xiao" size={16} />
        </Pressable>
      </View>
      <ScrollView style={styles.fields}>
        {fields.map(({ key, label, options }) => (
          <View key={key} style={styles.field} role="group" aria-label={label}>
            <Text style={styles.label}>{label}</Text>
            <View style={styles.options}>
              {options ? (
                options.map(({ value, label }) => {
                  const selected = choices.codes[key] === value
                  return (
                    <Chips
                      key={value}
                      selected={selected}
                      styles={chips}
                      onChange={() => choose(key, selected ? undefined : value)}
                    >
                      {label}
                    </Chips>
                  )
                })
              ) : (
                <>
                  <DayField hint="开始日期" value={choices.days[key]?.first} onChange={first => chooseDay(key, { first })} />
                  <DayField hint="结束日期" value={choices.days[key]?.last} onChange={last => chooseDay(key, { last })} />
                </>
              )}
            </View>
          </View>
        ))}
      </ScrollView>
      <View style={styles.footer}>
        <Button
          style={styles.button}
          onPress={() => {
            setChoices(nothing)
            onReset()
          }}
        >
          重置
        </Button>
        <Button type="primary" style={styles.button} onPress={() => onConfirm(choices)}>
          确认
        </Button>
      </View>
    </View>
  )
  return (
    <Drawer
      visible={visible}
      position="right"
      label="筛选"
      opacity={0.65}
      sidebarStyle={styles.drawer}
      sidebar={panel}
      onClose={onClose}
    />
  )
}

/** From the first moment of the first day to the last one of the last; a range without an end goes on until now. */
export function dayRange(days: FilterChoices['days'][string]) {
  if (!days?.first && !days?.last) return undefined
  return between(days.first && startOfDay(days.first).getTime(), endOfDay(days.last ?? new Date()).getTime())
}

type DayFieldProps = { hint: string; value?: Date; onChange: (day: Date) => void }

function DayField({ hint, value, onChange }: DayFieldProps) {
  return (
    <View style={styles.day}>
      <DatePicker mode="date" format="YYYY-MM-DD" title={hint} placeholder={hint} value={value ?? null} onConfirm={onChange}>
        <DayButton hint={hint} isChosen={!!value} />
      </DatePicker>
    </View>
  )
}

/** The picker hands it the chosen day and the press. */
function DayButton({
  hint,
  isChosen,
  extra,
  onPress,
}: {
  hint: string
  isChosen: boolean
  extra?: string
  onPress?: () => void
}) {
  return (
    <Pressable style={styles.dayButton} label={isChosen ? `${hint} ${extra}` : hint} onPress={onPress}>
      <Text style={[styles.dayText, isChosen && styles.chosenDay]}>{extra}</Text>
      <Icon type="rili1" size={16} />
    </Pressable>
  )
}

const nothing: FilterChoices = { codes: {}, days: {} }

const chips = createStyle({
  // Three to a row, unless a word needs more.
  wrap: { minWidth: '31%', paddingHorizontal: 6 },
  smallWrap: { height: 36 },
  smallText: { fontSize: 12, lineHeight: 18 },
  normalWrap: { backgroundColor: '#f5f5f5', borderWidth: 1, borderColor: '#f5f5f5', borderRadius: 4 },
  normalText: { color: '$colorBtnText' },
  activeWrap: { backgroundColor: '#FCF3F3', borderWidth: 1, borderColor: '$primaryColor', borderRadius: 4 },
  activeText: { color: '$primaryColor' },
})

const styles = createStyle({
  drawer: { width: '90%', height: '100%' },
  panel: { flex: 1, backgroundColor: '$white' },
  header: { height: 48, justifyContent: 'center' },
  title: { textAlign: 'center', fontSize: 16, lineHeight: 22, fontWeight: '500', color: '$colorText' },
  close: { position: 'absolute', right: 0, width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  fields: { flex: 1, paddingHorizontal: 16 },
  field: { marginTop: 12, marginBottom: 8 },
  label: { ...texts.strong, marginBottom: 12 },
  options: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  day: { flex: 1 },
  dayButton: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
    borderRadius: 4,
    backgroundColor: '#f5f5f5',
  },
  dayText: { fontSize: 13, color: '$colorTextNote' },
  chosenDay: { color: '$colorText' },
  footer: {
    flexDirection: 'row',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderTopWidth: 1,
    borderColor: '$colorBorder',
  },
  button: { flex: 1, height: 40, borderRadius: 20 },
})
