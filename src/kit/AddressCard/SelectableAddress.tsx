import { type StyleProp, View, type ViewStyle } from 'react-native'
import { useKitLocale } from '@/kit/kitLocale'
import { Pressable } from '@/kit/Pressable'
import { RadioMark } from '@/kit/Radio/RadioMark'
import { createStyle, overrideStyles, type StyleOverrides } from '@/kit/style'
import { useSyncedState } from '@/kit/useSyncedState'
import { AddressLines, type AddressLinesProps } from './AddressLines'
import { addressStyles } from './addressStyles'

export type SelectableAddressProps = AddressLinesProps & {
  isDefault?: boolean
  selected?: boolean
  onSelect?: (selected: true) => void
  locale?: Parameters<typeof useKitLocale<'Address'>>[1]
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof addressStyles>
}

/** An address that is selected by a press anywhere on the card. */
export function SelectableAddress({ isDefault, selected, onSelect, style, ...address }: SelectableAddressProps) {
  const [chosen, choose] = useSyncedState(selected ?? false)
  const styles = overrideStyles(addressStyles, address.styles)
  const texts = useKitLocale('Address', address.locale)
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={chosen}
      pressedStyle={null}
      style={[own.row, styles.container, style]}
      onPress={() => {
        choose(true)
        onSelect?.(true)
      }}
    >
      <View style={styles.radio}>
        <RadioMark checked={chosen} />
      </View>
      <View style={own.rest}>
        <AddressLines {...address} tag={isDefault ? texts.defaultText : undefined} styles={styles} />
      </View>
    </Pressable>
  )
}

const own = createStyle({ row: { flexDirection: 'row', alignItems: 'center' }, rest: { flex: 1 } })
