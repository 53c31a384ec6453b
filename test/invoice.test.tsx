import { fireEvent, screen } from '@testing-library/react-native'
import { openPage, press, settle } from './openPage'

test('an order is invoiced on one of the titles, and titles that have not come are asked for again', async () => {
  const mall = await openPage('Orders', { as: 'customer' })
  const [offer, ...others] = screen.getAllByText('申请开票')
  mall.force('b2b_partner_MallBuyerInvoiceController/page', { answer: null })
  if (offer) fireEvent.press(offer)
  await settle()
  await press('重新加载')
  fireEvent.press(screen.getByRole('radio'))
  await press('确定')
  expect(await screen.findByText('成功发起申请')).toBeTruthy()
  expect(screen.getAllByText('申请开票')).toHaveLength(others.length)
})
