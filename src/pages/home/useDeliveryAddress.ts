import { useState } from 'react'
import { commonData, useCommonData } from '@/core/commonData'
import type { MallAddress } from '@/shared/addressBook'
import { useOnFocus } from '@/shared/useOnFocus'

/**
 * Where the mall delivers to: what the buyer has chosen, else the default address, else the first. Guests have none.
 * `hasNone` is true only when the address book is known to be empty.
 */
export function useDeliveryAddress() {
  const { user, preOrderCommonData } = useCommonData()
  const address: MallAddress | undefined = preOrderCommonData?.selectedAddress
  const [hasNone, setHasNone] = useState(false)

  useOnFocus(() => {
    if (!user?.id || address) return
    pickAddress()
      .then(picked => setHasNone(!picked))
      .catch(() => {})
  }, `${user?.id} ${address?.id}`)

  return { address, hasNone: hasNone && !address }
}

async function pickAddress() {
  // A guest's home page does without the address book's code.
  const { getAddressList, selectAddress } = await import('@/shared/addressBook')
  const [first] = await getAddressList(true)
  const { user, preOrderCommonData } = commonData()
  // The buyer may have chosen one, or left, while the list was on its way.
  if (first && user?.id && !preOrderCommonData?.selectedAddress) await selectAddress(first)
  return first
}
