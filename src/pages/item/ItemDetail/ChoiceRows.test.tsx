import { act, fireEvent, screen } from '@testing-library/react-native'
import { openPage, settle } from '../../../../test/openPage'

test('a warehouse can be chosen while the offer for another address loads', async () => {
  const mall = await openPage('ItemDetail', { as: 'dealer', params: { shopId: 2001, itemId: 10004 } })
  expect(screen.getByText('北京 北京市 大兴区')).toBeTruthy()
  let answer = () => {}
  const until = new Promise<void>(resolve => {
    answer = resolve
  })
  mall.force('b2b_item_RenderDynamicFlow', { until })
  fireEvent.press(screen.getByText('送至'))
  fireEvent.press(await screen.findByText(/中山东路/))
  fireEvent.press(screen.getByText('发货'))
  fireEvent.press(await screen.findByText(/建材大街/))
  await act(async () => answer())
  await settle()
  expect(screen.queryByText('北京 北京市 大兴区')).toBeNull()
})
