import { type ReactNode, useState } from 'react'
import { AddressSelectModal } from '@/shared/addresses/AddressSelectModal'
import { getAddressList } from '@/shared/addresses/addressBook'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import { Notice } from '@/shared/page/Notice'
import { useRecord } from '@/shared/reading/useRecord'

type Props = {
  /** The delivery address of the order. */
  id?: number
  /** Why the backend refuses to price the order. */
  refusal?: string
  onChoose: (address: MallAddress) => void
  children: ReactNode
}

/** Renders the order. If its address was deleted, offers the remaining ones. */
export function WithAddress({ id, refusal, onChoose, children }: Props) {
  const [isChoosing, setChoosing] = useState(false)
  const { data: book } = useRecord({ getData: getAddressList, args: { id, refusal }, enabled: !!id && !!refusal })
  if (!refusal || !book?.every(address => address.id !== id)) return children
  return (
    <>
      <Notice text={refusal} action={{ label: '选择收货地址', press: () => setChoosing(true) }} />
      <AddressSelectModal visible={isChoosing} onClose={() => setChoosing(false)} onChange={onChoose} />
    </>
  )
}
