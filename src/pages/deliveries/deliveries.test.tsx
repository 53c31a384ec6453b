import { act, fireEvent, screen } from '@testing-library/react-native'
import { restorePageEntries, serializePageEntries } from '@/core/commonData'
import { DOUBLE_TAP } from '@/kit/quickTaps'
import { toRequest } from '@/pages/deliveries/pickUp'
import {
  getDeliveryOrderList,
  getImmediateDeliveryInfoByOrderCode,
  getOrderEditDetail,
  saveImmediateDeliveryOrder,
} from '@/pages/deliveries/service'
import { statusFilter } from '@/pages/orders/orderTabs'
import { getOrderList } from '@/pages/orders/service'
import { queryClient } from '@/shared/reading/queryClient'
import { goTo, openPage, press } from '../../../test/openPage'

const quantities = () => screen.queryAllByLabelText(/本次提货数量$/)

test('only offers goods that are not in an earlier pick-up request', async () => {
  await openPage('Orders', { as: 'dealer' })
  const waiting = await getOrderList({ orderStatus: statusFilter('pending') })
  const orderCode = waiting?.data?.[0]?.tradeOrderCode ?? ''
  /** Requests this many pieces of each line. */
  const take = async (...pieces: number[]) => {
    const { deliveryOrderLineList = [], shop } = (await getImmediateDeliveryInfoByOrderCode(orderCode)) ?? {}
    const lines = deliveryOrderLineList.map((line, index) => ({ ...line, thisDeliveryNum: pieces[index] }))
    const facts = { shopId: shop?.id, contactName: '王建国', contactMode: '13800000002', expectedDeliveryDate: Date.now() }
    await saveImmediateDeliveryOrder(toRequest({ ...facts, lines: lines.filter(line => line.thisDeliveryNum) }, {}))
  }
  await take(20, 1)
  await goTo('DeliveryOrderCreate', { orderCode })
  await press('期望到货日期：请选择')
  await press('确定')
  await screen.findByText('下一步')
  await press('下一步')
  expect(quantities().map(({ props }) => props.value)).toEqual(['40', '24'])

  // The response is lost, so the client must look the request up instead of sending it again.
  fireEvent.changeText(quantities()[0]!, '30')
  await press('下一步')
  const send = async () => {
    await press('提交')
    for (const question of [/不同的发货地区/, /确认针对所选的商品发起提货/]) {
      await screen.findByText(question)
      await press('继续')
    }
  }
  const { fetch } = global
  global.fetch = async (url, init) => {
    const answer = await fetch(url, init)
    if (/saveImmediateDeliveryOrder|paging$/.test(String(url))) throw new TypeError('Network request failed')
    return answer
  }
  await send()
  await screen.findByText(/^暂时无法确认是否已提交提货单/)
  global.fetch = fetch
  // Refetches happen at any time, for example after a new sign-in.
  await act(() => queryClient.invalidateQueries())
  await act(() => new Promise(resolve => setTimeout(resolve, DOUBLE_TAP)))
  await send()
  expect(await screen.findByText('提交成功')).toBeTruthy()
  await take(10)
  await goTo('DeliveryOrderCreate', { orderCode }, 'replace')
  expect(screen.getByText('该订单没有可提货的商品')).toBeTruthy()
})

test('keeps a quantity that is still being typed, unless its product was removed', async () => {
  await openPage('DeliveryList', { as: 'dealer' })
  const refused = await getDeliveryOrderList({ deliveryStatus: 'REJECTED' })
  await goTo('DeliveryOrderCreate', { deliveryOrderId: refused?.data?.[0]?.id })
  await press('下一步')
  const [field] = quantities()
  fireEvent.changeText(field!, '7')
  await press('添加产品')
  // On phones the field only loses focus now.
  fireEvent(field!, 'blur')
  // Simulates the reload that follows a release.
  act(() => restorePageEntries(serializePageEntries()))
  await press('确定')
  expect(quantities().map(({ props }) => props.value)).toEqual(['7'])

  const [emptied] = quantities()
  fireEvent.changeText(emptied!, '')
  await press('下一步')
  expect(screen.getByText(/^请填写.*的提货数量$/)).toBeTruthy()
  fireEvent(emptied!, 'blur')
  await press('添加产品')
  await press('确定')
  expect(quantities().map(({ props }) => props.value)).toEqual([''])

  fireEvent.changeText(quantities()[0]!, '9')
  await press('删除')
  await press('确定')
  expect(await screen.findByText('暂无产品信息')).toBeTruthy()
})

test('a refetch does not change the quantities that the user has gone on with', async () => {
  const mall = await openPage('DeliveryList', { as: 'dealer' })
  const refused = await getDeliveryOrderList({ deliveryStatus: 'REJECTED' })
  const deliveryOrderId = refused?.data?.[0]?.id ?? 0
  const order = await getOrderEditDetail(deliveryOrderId)
  const lines = order?.deliveryOrderLineList?.map(line => ({ ...line, deliveryStockNum: 2, thisDeliveryNum: 2 }))
  mall.force('detail4Edit', { answer: { ...order, deliveryOrderLineList: lines } })
  await goTo('DeliveryOrderCreate', { deliveryOrderId })
  await press('下一步')
  await press('下一步')
  await act(() => queryClient.invalidateQueries())
  await press('上一步')
  expect(quantities().map(({ props }) => props.value)).toEqual(['2'])
})

test.each([
  ['a rejected order', 'REJECTED', undefined, '提交失败'],
  ['a waiting order', 'PENDING_ORDER', 'pending_edit', /^暂时无法确认是否已提交提货单/],
] as const)('never reports a failed change of %s as saved', async (_, deliveryStatus, pageType, outcome) => {
  await openPage('DeliveryList', { as: 'dealer' })
  const listed = await getDeliveryOrderList({ deliveryStatus })
  await goTo('DeliveryOrderCreate', { deliveryOrderId: listed?.data?.[0]?.id, pageType })
  await press('下一步')
  await press('下一步')
  const { fetch } = global
  global.fetch = async (url, init) => {
    if (/save\w*DeliveryOrder$/i.test(String(url))) throw new TypeError('Network request failed')
    return fetch(url, init)
  }
  await press('提交')
  while (screen.queryByText('继续')) await press('继续')
  // The client looks the order up twice, the second time after ten seconds.
  expect(await screen.findByText(outcome, {}, { timeout: 15_000 })).toBeTruthy()
})
