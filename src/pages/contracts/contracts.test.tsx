import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { NavigationService } from '@/core/navigation'
import { goTo, openPage, press, settle } from '../../../test/openPage'
import { getContracts } from './service'

test('the next order from a contract starts without the goods and the stock of the last one', async () => {
  const mall = await openPage('Contract', { as: 'bigConsumer' })
  const [contract] = (await getContracts({ kind: 'tripartite', contractStatusDict: 'EXECUTING' }))?.data ?? []
  await goTo('ContractOrder', { contractId: contract?.id, type: contract?.contractTypeDict })
  const openPlaces = () => fireEvent.press(screen.getAllByLabelText('发货区域：选择发货地')[0] ?? screen.root)
  fireEvent.press(screen.getAllByRole('checkbox')[0] ?? screen.root)
  openPlaces()
  await settle()
  fireEvent.press(screen.getAllByRole('radio')[0] ?? screen.root)
  expect(screen.getAllByRole('checkbox', { checked: true })).toHaveLength(1)
  await press('确定')
  await press('提交订单')
  await waitFor(() => expect(NavigationService.getCurrentNav()?.name).toBe('Cashier'))
  act(() => NavigationService.pop())
  await settle()
  expect(screen.queryAllByRole('checkbox', { checked: true })).toHaveLength(0)
  mall.force('b2b_item_QuerySkuStoreInfoFunc', { delay: 500 })
  openPlaces()
  expect(screen.queryAllByRole('radio')).toHaveLength(0)
  await settle()
  expect(screen.getAllByRole('radio')).not.toHaveLength(0)
})
