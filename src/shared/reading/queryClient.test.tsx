import { act, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { refresh } from '@/core/commonData'
import { usePagination } from '@/shared/lists/usePagination'
import { useRecord } from './useRecord'

const mall = { price: '登入可见', items: ['公开商品'] }
let answerLate = () => {}

function Page() {
  const price = useRecord({ getData: async () => mall.price })
  const list = usePagination({ getData: async () => ({ data: mall.items, total: mall.items.length }) })
  const late = useRecord({ getData: () => new Promise<string>(resolve => (answerLate = () => resolve(mall.price))) })
  return <Text>{[price.data, ...list.rows, late.data].join(' ')}</Text>
}

test("never shows one user's data to the next", async () => {
  await refresh('user', {})
  render(<Page />)
  await screen.findByText('登入可见 公开商品 ')
  const answerTheGuest = answerLate

  Object.assign(mall, { price: '￥88', items: ['经销商品'] })
  await act(() => refresh('user', { id: 1 }))
  await screen.findByText('￥88 经销商品 ')
  await act(async () => answerTheGuest())
  screen.getByText('￥88 经销商品 ')

  Object.assign(mall, { price: '登入可见', items: ['公开商品'] })
  await act(() => refresh('user', {}))
  await screen.findByText('登入可见 公开商品 ')
})

test('arguments may contain cycles', async () => {
  const address = { id: 7, owner: {} }
  address.owner = { address }
  const Place = () => <Text>{useRecord({ getData: async ({ id }: { id: number }) => `address ${id}`, args: address }).data}</Text>
  render(<Place />)
  await screen.findByText('address 7')
})
