import { act, renderHook, waitFor } from '@testing-library/react-native'
import { commonData } from '@/core/commonData'
import { NavigationService } from '@/core/navigation'
import { initRequestConfig } from '@/core/request'
import { createRequestConfig } from '@/core/requestSetup'
import { useServerRender } from '@/shared/reading/useServerRender'
import { postAddCart } from './cartLines'
import { openPreOrder } from './preOrder'

test('a late response to adding goods does not drop the order that the buyer is confirming', async () => {
  jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})
  initRequestConfig(createRequestConfig({ url: 'http://mall.test' }))
  const open = (shopId: number) =>
    openPreOrder({ shopId, orderCreatedFrom: 'CART', isAdvance: false, tradeOrderLineList: [] }, 'cart')
  let arrive = () => {}
  global.fetch = () =>
    new Promise(resolve => {
      arrive = () => resolve(new Response(JSON.stringify({ success: true, data: [{ id: 1 }] })))
    })
  await open(1)
  const adding = postAddCart([])
  expect(commonData().preOrderCommonData?.redirectParams).toBeUndefined()
  await open(2)
  await new Promise(resolve => setTimeout(resolve))
  arrive()
  await adding
  expect(commonData().preOrderCommonData?.redirectParams?.shopId).toBe(2)
})

test('a cart that is opened while goods are being added waits for all of them', async () => {
  initRequestConfig(createRequestConfig({ url: 'http://mall.test' }))
  const answers: (() => void)[] = []
  global.fetch = () =>
    new Promise(resolve => answers.push(() => resolve(new Response(JSON.stringify({ success: true, data: [{ id: 1 }] })))))
  const adding = [postAddCart([]), postAddCart([])]
  const load = jest.fn(async () => ({}))
  renderHook(() => useServerRender({ load, isStored: true }))
  await waitFor(() => expect(answers).toHaveLength(2))
  for (const index of [1, 0]) {
    expect(load).not.toHaveBeenCalled()
    await act(async () => {
      answers[index]?.()
      await adding[index]
    })
  }
  expect(load).toHaveBeenCalledTimes(1)
})
