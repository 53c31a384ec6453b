import { act, fireEvent, screen } from '@testing-library/react-native'
import { clearEntries, commonData } from '@/core/commonData'
import { getUsableAddresses } from '@/shared/addresses/addressBook'
import { setDeliveryAddress } from '@/shared/addresses/deliveryPlace'
import { goTo, openPage, press, settle } from '../../../../test/openPage'

test('a warehouse chosen before the address has loaded is kept, but not for another address', async () => {
  const mall = await openPage('AppSetting', { as: 'dealer' })
  const [first, second] = await getUsableAddresses()
  let arrive = () => {}
  mall.force('b2b_partner_MallAddressController/paging', { until: new Promise<void>(resolve => (arrive = resolve)) })
  act(() => clearEntries(['deliveryAddress']))
  await goTo('ItemDetail', { itemId: 10004, shopId: 2001 })
  screen.getByText('北京 北京市 大兴区')
  await press('发货')
  fireEvent.press(await screen.findByText(/^河北省石家庄市/))
  await act(async () => arrive())
  await settle()
  expect(commonData().deliveryAddress?.id).toBe(first?.id)
  screen.getByText('河北省 石家庄市 长安区')

  await act(() => setDeliveryAddress(second!))
  await settle()
  screen.getByText('北京 北京市 大兴区')
})
