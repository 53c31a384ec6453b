import { useState } from 'react'
import { View } from 'react-native'
import { type Translatable, useTranslate } from '@/core/intl'
import { Chips } from '@/kit/Chips'
import { Input } from '@/kit/Input/Input'
import { DatePicker } from '@/kit/Picker/DatePicker'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { RadioSelectModal } from '@/shared/dialogs/RadioSelectModal'
import { type Options, useOptions } from '@/shared/dialogs/useOptions'
import { Icon, type IconName } from '@/shared/pictures/Icon'
import { formatDate } from '@/vocabulary/dates'
import { type Days, type FilterField, type Range, wholeNumberIn } from './filterFields'

type Props = { field: Exclude<FilterField, { kind: 'several' }>; value: unknown; onChange: (value: unknown) => void }

export function FilterControl({ field, value, onChange }: Props) {
  const translate = useTranslate()
  switch (field.kind) {
    case 'text': {
      const hint = translate(field.hint ?? '请输入')
      return (
        <Input
          accessibilityLabel={translate(field.label)}
          placeholder={hint}
          alignment="left"
          value={isText(value) ? value : ''}
          onChange={onChange}
          style={styles.box}
          inputStyle={styles.input}
        />
      )
    }
    case 'choice':
      return <Choice title={translate(field.label)} options={field.options} value={value} onChange={onChange} />
    case 'days': {
      const days: Days = typeof value === 'object' && value ? value : {}
      const [first, last] = field.hints ?? ['开始日期', '结束日期']
      return (
        <View style={styles.row}>
          <Day hint={translate(first)} value={days.first} onChange={first => onChange({ ...days, first })} />
          <Day hint={translate(last)} value={days.last} onChange={last => onChange({ ...days, last })} />
        </View>
      )
    }
    case 'range': {
      const range: Range = typeof value === 'object' && value ? value : {}
      const set = (end: keyof Range, text: string) => onChange({ ...range, [end]: text })
      const bound = (end: keyof Range, hint: Translatable) => (
        <Input
          accessibilityLabel={`${translate(field.label)}：${translate(hint)}`}
          placeholder={translate(hint)}
          keyboardType="number-pad"
          alignment="left"
          clear={false}
          value={range[end] ?? ''}
          onChange={text => set(end, text)}
          // Only on blur: while typing, 5.9 would become 59.
          onBlur={() => field.whole && range[end] && set(end, wholeNumberIn(range[end]))}
          style={[styles.box, styles.bound]}
          inputStyle={[styles.input, styles.centred]}
        />
      )
      return (
        <View style={styles.range}>
          {bound('from', field.hints[0])}
          <View style={styles.dash} />
          {bound('to', field.hints[1])}
        </View>
      )
    }
    default:
      return (
        <View style={styles.row}>
          {field.options.map(option => (
            <Chips
              key={option.value}
              selected={value === option.value}
              styles={chips}
              onChange={isChosen => onChange(isChosen ? option.value : undefined)}
            >
              {option.label}
            </Chips>
          ))}
        </View>
      )
  }
}

const isText = (value: unknown) => typeof value === 'string'

type ChoiceProps = { title: string; options: Options; value: unknown; onChange: (value: unknown) => void }

function Choice({ title, options, value, onChange }: ChoiceProps) {
  const [isOpen, setOpen] = useState(false)
  const known = useOptions(options, isOpen || value !== undefined)
  const chosen = known.data?.find(option => option.value === value)
  return (
    <>
      <Box
        label={`${title}：${chosen?.label ?? '请选择'}`}
        text={chosen?.label}
        hint="请选择"
        icon="xia"
        onPress={() => setOpen(true)}
      />
      <RadioSelectModal
        {...known}
        visible={isOpen}
        title={title}
        value={chosen?.value}
        onChange={onChange}
        onClose={() => setOpen(false)}
      />
    </>
  )
}

const Day = ({ hint, value, onChange }: { hint: string; value?: Date; onChange: (day: Date) => void }) => (
  <View style={styles.day}>
    <DatePicker mode="date" title={hint} value={value ?? null} onConfirm={onChange}>
      <Box label={[hint, formatDate(value, 'day')].join(' ').trim()} text={formatDate(value, 'day')} hint={hint} icon="rili1" />
    </DatePicker>
  </View>
)

type BoxProps = { label: string; hint: string; text?: string; icon: IconName; onPress?: () => void }

/** A field that shows the value and opens its selection. */
const Box = ({ label, hint, text, icon, onPress }: BoxProps) => (
  <Pressable style={styles.box} label={label} onPress={onPress}>
    <Text numberOfLines={1} style={[styles.hint, !!text && styles.text]}>
      {text || hint}
    </Text>
    <Icon type={icon} size={16} />
  </Pressable>
)

export const chips = createStyle({
  // Three per row if the labels fit.
  wrap: { minWidth: '31%', paddingHorizontal: 6 },
  smallWrap: { height: 36 },
  smallText: { fontSize: 12, lineHeight: 18 },
  normalWrap: { backgroundColor: '$lightGrayBackground', borderWidth: 1, borderColor: '$lightGrayBorder', borderRadius: 4 },
  normalText: { color: '$colorBtnText' },
  activeWrap: { backgroundColor: '#FCF3F3', borderWidth: 1, borderColor: '$primaryColor', borderRadius: 4 },
  activeText: { color: '$primaryColor' },
})

const styles = createStyle({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  range: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  bound: { flex: 1 },
  dash: { width: 12, height: 1, backgroundColor: '$colorIconAssist' },
  centred: { textAlign: 'center' },
  day: { flex: 1 },
  box: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    padding: 0,
    paddingHorizontal: 12,
    paddingVertical: 0,
    borderRadius: 4,
    backgroundColor: '$lightGrayBackground',
  },
  input: { height: 36, fontSize: 13, color: '$colorText', backgroundColor: 'transparent' },
  hint: { flex: 1, fontSize: 13, color: '$colorTextNote' },
  text: { color: '$colorText' },
})
