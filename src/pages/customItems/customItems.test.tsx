import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { NavigationService } from '@/core/navigation'
import { goTo, openPage, press, settle } from '../../../test/openPage'
import { getWaitingRequests } from './service'

test('a cancelled request stays in its tab and is marked as cancelled', async () => {
  await openPage('CustomApplyList', { as: 'dealer', params: { tab: 'AUDITING' } })
  const [cancel, ...others] = screen.getAllByText('取消申请')
  if (cancel) fireEvent.press(cancel)
  await press('确定')
  // One is the name of a tab. Compares only numbers, because printing the elements of a failed attempt takes a second.
  await waitFor(() => expect(screen.getAllByText('已取消').length).toBe(2))
  expect(screen.getAllByText('取消申请')).toHaveLength(others.length)
  expect(screen.getAllByText('所属店铺')).toHaveLength(others.length + 1)
})

test('removes a cancelled request from the list, even if the user goes back before the response', async () => {
  const mall = await openPage('CustomApplyList', { as: 'dealer', params: { tab: 'AUDITING' } })
  const waiting = screen.getAllByText(/^定制申请单号/)
  if (waiting[0]) fireEvent.press(waiting[0])
  await settle()
  fireEvent.press(screen.getAllByText('取消申请').at(-1) ?? screen.root)
  let answer = () => {}
  mall.force('cancel', { until: new Promise<void>(resolve => (answer = resolve)) })
  await press('确定')
  act(() => NavigationService.pop())
  await settle()
  expect(screen.getAllByText(/^定制申请单号/)).toHaveLength(waiting.length)
  answer()
  await waitFor(() => expect(screen.getAllByText(/^定制申请单号/).length).toBe(waiting.length - 1))
})

test('reports a request that was not saved as failed, even if there is an equal earlier one', async () => {
  const mall = await openPage('CustomApplyList', { as: 'dealer' })
  const [earlier] = await getWaitingRequests()
  const { itemName, deliveryType, receiveAddress, applyLine } = earlier ?? {}
  await goTo('CustomApplyCreate', { shopItemId: 10001, itemName, deliveryType, addressId: receiveAddress?.id })
  fireEvent.changeText(screen.getByLabelText('定制需求'), applyLine?.requirementDesc)
  fireEvent.changeText(screen.getByLabelText('数量'), String(applyLine?.salePrcQty))
  mall.force('create', { status: 500 })
  await press('提交')
  expect(await screen.findByText('服务暂时不可用，请稍后重试')).toBeTruthy()
  expect(screen.queryByText('提交成功')).toBeNull()
})
