import { EditableAddress, type EditableAddressProps } from './EditableAddress'
import { SelectableAddress, type SelectableAddressProps } from './SelectableAddress'

type Props = EditableAddressProps & Pick<SelectableAddressProps, 'selected' | 'onSelect'> & { selectable?: boolean }

/** A delivery address, either to select or to edit. */
export function AddressCard({ selectable, selected, onSelect, ...address }: Props) {
  return selectable ? (
    <SelectableAddress {...address} selected={selected} onSelect={onSelect} />
  ) : (
    <EditableAddress {...address} />
  )
}
