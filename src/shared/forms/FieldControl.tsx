import { type ReactNode, useRef, useState } from 'react'
import type { TextInput } from 'react-native'
import { useTranslate } from '@/core/intl'
import type { FormValues } from '@/kit/Form/FieldForm'
import { focusInput } from '@/kit/Input/focusInput'
import { TextArea } from '@/kit/Input/TextArea'
import { DatePicker } from '@/kit/Picker/DatePicker'
import { Switch } from '@/kit/Switch'
import { createStyle } from '@/kit/style'
import { AddressCommonPicker } from '@/shared/addresses/AddressCommonPicker'
import { RadioSelectModal } from '@/shared/dialogs/RadioSelectModal'
import { type Options, useOptions } from '@/shared/dialogs/useOptions'
import { PicturesField } from '@/shared/files/PicturesField'
import type { RegionAddress } from '@/vocabulary/addresses'
import { formatDate } from '@/vocabulary/dates'
import { CheckSelectModal } from './CheckSelectModal'
import type { ControlProps, Field } from './entries'
import { Chosen, ChosenRow, chosenLabel, FormRow } from './FormRow'
import { TextRow } from './TextRow'

type Props = ControlProps<FormValues[string]> & {
  field: Field<FormValues>
  /** Shown at the end of a single-line field: the captcha, or the button that sends a code. */
  extra?: ReactNode
  /** Called when the return key is pressed in a single-line field. */
  onEnter?: () => void
}

export function FieldControl({ field, extra, onEnter, ...control }: Props) {
  const translate = useTranslate()
  const { label, isRequired, value, onChange } = control
  switch (field.kind) {
    case 'lines':
      return <Lines {...control} most={field.most} rows={field.rows} />
    case 'day':
      return (
        <DatePicker
          mode="date"
          title={label}
          value={value}
          minDate={field.first}
          maxDate={field.last}
          onConfirm={day => onChange(day.getTime())}
        >
          <ChosenRow {...control} text={formatDate(value, 'day')} />
        </DatePicker>
      )
    case 'choice':
      return (
        <Choice
          {...control}
          options={field.options}
          searchHint={field.searchHint && translate(field.searchHint)}
          sheetTitle={field.sheetTitle && translate(field.sheetTitle)}
        />
      )
    case 'choices':
      return <Choices {...control} options={field.options} searchHint={field.searchHint && translate(field.searchHint)} />
    case 'region':
      return <Region {...control} level={field.level} least={field.least} />
    case 'switch':
      return (
        <FormRow label={label} isRequired={isRequired} onPress={() => onChange(!value)}>
          <Switch label={label} value={!!value} onChange={onChange} />
        </FormRow>
      )
    case 'pictures':
      return (
        <FormRow label={label} isRequired={isRequired} isWide>
          <PicturesField {...field} value={value} onChange={onChange} />
        </FormRow>
      )
    case 'own':
      return <field.element {...control} />
    case 'smsCode':
      return <TextRow {...control} kind="smsCode" extra={extra} onEnter={onEnter} />
    default:
      return (
        <TextRow
          {...control}
          kind={field.kind}
          input={field.input}
          before={'before' in field && field.before ? <field.before /> : undefined}
          unit={field.unit && translate(field.unit)}
          extra={extra}
          onEnter={onEnter}
        />
      )
  }
}

type LinesProps = ControlProps<string> & { most?: number; rows?: number }

function Lines({ label, isRequired, hint, value, onChange, most, rows = 3 }: LinesProps) {
  const input = useRef<TextInput>(null)
  return (
    <FormRow label={label} isRequired={isRequired} onPress={() => focusInput(input.current)}>
      <TextArea
        ref={input}
        accessibilityLabel={label || hint}
        placeholder={hint}
        rows={rows}
        count={most}
        value={value}
        onChange={onChange}
        style={styles.area}
        inputStyle={styles.lines}
        styles={{ countText: { right: 0 } }}
      />
    </FormRow>
  )
}

type ChoiceProps = ControlProps<string | number> & { options: Options; searchHint?: string; sheetTitle?: string }

function Choice({ options, value, onChange, searchHint, sheetTitle, ...row }: ChoiceProps) {
  const [isOpen, setOpen] = useState(false)
  // Options are also needed to show the label of the current value.
  const known = useOptions(options, isOpen || !!value)
  const chosen = known.data?.find(option => String(option.value) === String(value))
  return (
    <>
      <ChosenRow {...row} text={chosen?.label} onPress={() => setOpen(true)} />
      <RadioSelectModal
        {...known}
        visible={isOpen}
        title={sheetTitle || row.label || row.hint}
        searchHint={searchHint}
        value={value}
        // Selecting the same option again must not reset dependent fields.
        onChange={next => String(next) !== String(value) && onChange(next)}
        onClose={() => setOpen(false)}
      />
    </>
  )
}

type ChoicesProps = ControlProps<readonly (string | number)[]> & { options: Options; searchHint?: string }

function Choices({ options, value = [], onChange, searchHint, ...row }: ChoicesProps) {
  const [isOpen, setOpen] = useState(false)
  const known = useOptions(options, isOpen || value.length > 0)
  const chosen = known.data?.filter(option => value.includes(option.value)) ?? []
  return (
    <>
      <ChosenRow {...row} text={chosen.map(({ label }) => label).join('，')} onPress={() => setOpen(true)} />
      <CheckSelectModal
        {...known}
        visible={isOpen}
        title={row.label || row.hint}
        searchHint={searchHint}
        value={value}
        onSubmit={next => onChange(next.length ? next : undefined)}
        onClose={() => setOpen(false)}
      />
    </>
  )
}

type RegionProps = ControlProps<Partial<RegionAddress>> & Pick<Extract<Field<FormValues>, { kind: 'region' }>, 'level' | 'least'>

/** Includes the street if known, because it is submitted, too. */
function Region({ value, onChange, level, least, ...row }: RegionProps) {
  const names = [value?.province, value?.city, value?.region, value?.street].filter(Boolean).join(' ')
  return (
    <AddressCommonPicker
      label={chosenLabel(row, names)}
      title={row.hint}
      initAddress={value}
      level={level}
      mustComplete={least ?? true}
      handleOk={onChange}
    >
      <Chosen {...row} text={names} />
    </AddressCommonPicker>
  )
}

const styles = createStyle({
  area: { padding: 0, paddingTop: 12 },
  lines: { fontSize: 14, lineHeight: 24, color: '$colorText' },
})
