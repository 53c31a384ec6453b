import { NavigationContext } from '@react-navigation/native'
import { act, render, screen } from '@testing-library/react-native'
import type { ComponentProps } from 'react'
import { Text } from 'react-native'
import { refresh } from '@/core/commonData'
import { usePagination } from '@/shared/lists/usePagination'
import { refetchOlderThan } from './queryClient'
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

test.each<[string, (focus: () => void) => unknown]>([
  ['a change of the delivery address', () => refresh('deliveryAddress', { id: 2 })],
  ['a change that was saved on another page', () => void refetchOlderThan(0)],
  ['returning to the page', focus => focus()],
])('%s replaces a first request that is still pending', async (_, change) => {
  await refresh('deliveryAddress', { id: 1 })
  const answers: ((text: string) => void)[] = []
  const getData = () => new Promise<string>(resolve => answers.push(resolve))
  const getList = async () => ({ data: [await getData()], total: 1 })
  const Price = () => {
    const price = useRecord({ getData, isOnShow: true })
    const list = usePagination({ getData: getList, isOnShow: true })
    return <Text>{[price.data ?? 'loading', list.rows[0] ?? 'loading'].join(' ')}</Text>
  }
  const run: Record<string, () => void> = {}
  const listen = (event: string, listener: () => void) => {
    const others = run[event]
    run[event] = () => {
      others?.()
      listener()
    }
  }
  const navigation = { isFocused: () => true, addListener: listen }
  render(
    <NavigationContext.Provider value={navigation as unknown as ComponentProps<typeof NavigationContext.Provider>['value']}>
      <Price />
    </NavigationContext.Provider>,
  )
  await act(async () => {
    run.blur?.()
    await change(() => run.focus?.())
    await new Promise(resolve => setTimeout(resolve))
  })
  const answerAll = (text: string) =>
    act(async () => {
      for (const answer of answers.splice(0, 2)) answer(text)
    })
  await answerAll('old')
  screen.getByText('loading loading')
  await answerAll('new')
  screen.getByText('new new')
})
