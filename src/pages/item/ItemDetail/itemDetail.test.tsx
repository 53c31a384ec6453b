import { act, fireEvent, screen, userEvent } from '@testing-library/react-native'
import { clearEntries, commonData } from '@/core/commonData'
import { getUsableAddresses } from '@/shared/addresses/addressBook'
import { setDeliveryAddress } from '@/shared/addresses/deliveryPlace'
import { goTo, openPage, press, settle } from '../../../../test/openPage'

test('the quantity cannot change while the goods are being added, and is kept if that fails', async () => {
  const mall = await openPage('ItemDetail', { as: 'customer', params: { itemId: 10021, shopId: 2002 } })
  await press('加入购物车')
  await screen.findByText('下单数量: 50张')
  await press('增加')
  let arrive = () => {}
  const until = new Promise<void>(resolve => (arrive = resolve))
  mall.force('domain_trade2b_BatchCreateCartLinesFlow', { until, status: 500 })
  await press('加入购物车')
  await userEvent.press(screen.getByLabelText('增加'))
  await act(async () => arrive())
  await settle()
  screen.getByText('下单数量: 60张')
})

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
