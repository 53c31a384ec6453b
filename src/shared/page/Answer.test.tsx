import { fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { RequestError } from '@/core/request'
import { PagedList } from '@/shared/lists/PagedList'
import { useRecord } from '@/shared/reading/useRecord'
import { Answer } from './Answer'

type Ask = () => Promise<string>

const Order = ({ ask }: { ask: Ask }) => <Answer of={useRecord({ getData: () => ask() })}>{order => <Text>{order}</Text>}</Answer>
const Orders = ({ ask }: { ask: Ask }) => (
  <PagedList
    getData={async () => ({ data: [await ask()], total: 1 })}
    query={{}}
    emptyLabel="暂无订单"
    renderItem={order => <Text>{order}</Text>}
  />
)

test.each([
  ['record', Order],
  ['list', Orders],
])("a failed %s shows the backend's message, or a generic one after a network error", async (_, Page) => {
  const ask = jest.fn<Promise<string>, []>().mockResolvedValue('DD1')
  ask
    .mockRejectedValueOnce(new RequestError('x', '订单不存在，或不属于当前账号', true))
    .mockRejectedValueOnce(new RequestError('x', '网络异常'))
  render(<Page ask={ask} />)
  await screen.findByText('订单不存在，或不属于当前账号')
  fireEvent.press(screen.getByText('重新加载'))
  await screen.findByText('页面加载失败，请稍后重试')
  fireEvent.press(screen.getByText('重新加载'))
  await screen.findByText('DD1')
})
