import { act, screen } from '@testing-library/react-native'
import { commonData } from '@/core/commonData'
import { NavigationService } from '@/core/navigation'
import { setDeliveryAddress } from '@/shared/addresses/deliveryPlace'
import { openPage, press, settle } from '../../../test/openPage'

test('a region that arrives after the user has gone back does not replace the address chosen since', async () => {
  const mall = await openPage('PoiPicker', { as: 'customer' })
  mall.force('district/page', { delay: 1000 })
  const own = { ...commonData().deliveryAddress }
  await press(String(screen.getByLabelText(/^选择地区/).props.accessibilityLabel))
  for (const name of ['河北省', '保定市', '高阳县']) await press(name)
  act(() => NavigationService.goBack())
  await act(() => setDeliveryAddress(own))
  await act(() => new Promise<void>(resolve => setTimeout(resolve, 1500)))
  await settle()
  expect(commonData().deliveryAddress?.detailAddress).toBe(own.detailAddress)
})
