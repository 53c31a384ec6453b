import { useState } from 'react'
import { Keyboard, ScrollView, View } from 'react-native'
import { type Translatable, useIntl, useTranslate } from '@/core/intl'
import { Drawer } from '@/kit/Drawer'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { useInsets } from '@/kit/useInsets'
import { PageFoot } from '@/shared/page/PageFoot'
import { Icon } from '@/shared/pictures/Icon'
import { FilterControl } from './FilterControl'
import { FilterOptions } from './FilterOptions'
import { type Choices, type Conditions, conditionsOf, type FilterField } from './filterFields'

type Props = {
  visible: boolean
  fields: readonly FilterField[]
  /** Initial values. */
  start?: Choices
  confirmText?: Translatable
  onConfirm: (conditions: Conditions) => void
  /** Called when 重置 has cleared the fields. */
  onReset?: () => void
  onClose: () => void
}

/** A list's filter, opened from the right. Keeps the values even if it is closed without confirming. */
export function FilterDrawer({ visible, fields, start = {}, confirmText = '确认', onConfirm, onReset, onClose }: Props) {
  const { formatMessage } = useIntl()
  const translate = useTranslate()
  const insets = useInsets()
  const [choices, setChoices] = useState(start)
  const reset = () => {
    setChoices({})
    onReset?.()
  }

  const confirm = () => {
    // On phones, pressing a button does not blur the focused field.
    Keyboard.dismiss()
    onConfirm(conditionsOf(fields, choices))
  }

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
      <ScrollView style={styles.fields} keyboardShouldPersistTaps="handled">
        {fields.map(field => {
          const value = choices[field.key]
          const onChange = (value: unknown) => setChoices(current => ({ ...current, [field.key]: value }))
          return (
            <View key={field.key} style={styles.field} role="group" aria-label={translate(field.label)}>
              {field.heading && <Text style={styles.label}>{translate(field.heading)}</Text>}
              {field.kind === 'several' ? (
                <FilterOptions field={field} value={value} onChange={onChange} />
              ) : (
                <>
                  <Text style={[styles.label, isUnderHeading(fields, field) && styles.lesser]}>{translate(field.label)}</Text>
                  <FilterControl field={field} value={value} onChange={onChange} />
                </>
              )}
            </View>
          )
        })}
      </ScrollView>
      <PageFoot
        buttons={[
          { label: '重置', press: reset },
          { label: confirmText, press: confirm },
        ]}
      />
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

const isUnderHeading = (fields: readonly FilterField[], field: FilterField) =>
  fields.slice(0, fields.indexOf(field) + 1).some(({ heading }) => heading)

const styles = createStyle({
  drawer: { width: '90%', height: '100%' },
  panel: { flex: 1, backgroundColor: '$white' },
  header: { height: 48, justifyContent: 'center' },
  title: { ...texts.title, textAlign: 'center' },
  close: { position: 'absolute', right: 0, width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  fields: { flex: 1, paddingHorizontal: 16 },
  field: { marginTop: 12, marginBottom: 8 },
  label: { ...texts.strong, marginBottom: 12 },
  lesser: { ...texts.detail, marginBottom: 4 },
})
