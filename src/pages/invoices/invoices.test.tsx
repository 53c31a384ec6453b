import { fireEvent, screen } from '@testing-library/react-native'
import { titles } from '../../../backend/invoices'
import { openPage, press, settle } from '../../../test/openPage'
import { dropResponse } from '../../../test/visitMall'

test('requests an invoice after reloading the titles, even if the response is lost', async () => {
  const mall = await openPage('Orders', { as: 'customer' })
  await press('待收货')
  const [offer, ...others] = screen.getAllByText('申请开票')
  mall.force('b2b_partner_MallBuyerInvoiceController/page', { answer: null })
  if (offer) fireEvent.press(offer)
  await settle()
  await press('重新加载')
  fireEvent.press(screen.getByRole('radio'))
  dropResponse('domain_trade2b_ApplyOrderInvoiceWebFunc')
  await press('确定')
  expect(await screen.findByText('成功发起申请')).toBeTruthy()
  expect(screen.getAllByText('申请开票')).toHaveLength(others.length)
})

test('editing a title keeps hidden fields and clears emptied ones', async () => {
  const enter = async (label: string, text: string) => fireEvent.changeText(await screen.findByLabelText(label), text)
  const mall = await openPage('InvoiceList', { as: 'dealer' })
  const [title] = titles.of(
    mall.world,
    mall.world.accounts.find(({ key }) => key === 'dealer'),
  )
  const before = { ...title }
  await press('编辑')
  await enter('注册地址', '北京市大兴区京开路1号')
  await enter('注册电话', '')
  await press('提交')
  expect(title).toEqual({ ...before, enterpriseAddress: '北京市大兴区京开路1号', phone: '' })
})
