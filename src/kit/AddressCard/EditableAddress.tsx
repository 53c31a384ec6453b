import { memo } from 'react'
import { type GestureResponderEvent, type StyleProp, View, type ViewStyle } from 'react-native'
import { Checkbox } from '@/kit/Checkbox'
import { Icon } from '@/kit/Icon'
import { useKitLocale } from '@/kit/kitLocale'
import { Pressable } from '@/kit/Pressable'
import { overrideStyles, type StyleOverrides } from '@/kit/style'
import { Text } from '@/kit/Text'
import { AddressLines, type AddressLinesProps } from './AddressLines'
import { addressStyles } from './addressStyles'

export type EditableAddressProps = AddressLinesProps & {
  /** Shows the buttons for editing, deleting and choosing as default. */
  editable?: boolean
  /** The default address cannot be deleted. */
  isDefault?: boolean
  /** Called when "设为默认" (set as default) is pressed. */
  onChange?: (isDefault: boolean, event: GestureResponderEvent) => void
  onEdit?: () => void
  onRemove?: () => void
  locale?: Parameters<typeof useKitLocale<'Address'>>[1]
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof addressStyles>
}

/** A saved address with its buttons. Memoized, so that a long list only re-renders the card that changes. */
export const EditableAddress = memo(function EditableAddress({
  editable,
  isDefault,
  onChange,
  onEdit,
  onRemove,
  locale,
  style,
  styles: overrides,
  ...address
}: EditableAddressProps) {
  const styles = overrideStyles(addressStyles, overrides)
  const texts = useKitLocale('Address', locale)
  return (
    <View style={[styles.container, style]}>
      <AddressLines {...address} styles={styles} />
      {editable && (
        <>
          <View style={styles.line} />
          <View style={styles.footer}>
            <Checkbox checked={isDefault} onChange={onChange} styles={{ icon: { marginRight: 0 } }}>
              <Text style={styles.text}>{texts.setAsDefaultText}</Text>
            </Checkbox>
            <View style={styles.footer}>
              <Pressable style={styles.operations} onPress={onEdit}>
                <Icon type="edit1" size="sm" color="#6E6E6E" />
                <Text style={styles.text}>{texts.editText}</Text>
              </Pressable>
              {!isDefault && (
                <Pressable style={[styles.operations, { marginLeft: 16 }]} onPress={onRemove}>
                  <Icon type="ashcan" size="sm" color="#6E6E6E" />
                  <Text style={styles.text}>{texts.deleteText}</Text>
                </Pressable>
              )}
            </View>
          </View>
        </>
      )}
    </View>
  )
})
