import { EditableAddress, type EditableAddressProps } from './EditableAddress'
import { SelectableAddress, type SelectableAddressProps } from './SelectableAddress'

type Props = EditableAddressProps & Pick<SelectableAddressProps, 'selected' | 'onSelect'> & { selectable?: boolean }

/** One delivery address: to be picked, or to be looked after. */
export function AddressCard({ selectable, selected, onSelect, ...address }: Props) {
  return selectable ? (
    <SelectableAddress {...address} selected={selected} onSelect={onSelect} />
  ) : (
    <EditableAddress {...address} />
  )
}
