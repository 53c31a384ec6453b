import { act, renderHook } from '@testing-library/react-native'
import { useAnswers } from './useAnswers'

test('a late response for the previous tab does not appear under the next one', async () => {
  const answers = new Map<string, (total: number) => void>()
  const ask = ({ tab }: { tab: string }) => new Promise<number>(resolve => answers.set(tab, resolve))
  const { result } = renderHook(() => useAnswers(ask))
  const [read] = result.current
  await act(async () => {
    const both = [read({ tab: 'today', pageNo: 1 }), read({ tab: 'yesterday', pageNo: 1 })]
    answers.get('yesterday')?.(2)
    answers.get('today')?.(1)
    await Promise.all(both)
  })
  const [, answerTo] = result.current
  expect([answerTo({ tab: 'yesterday', pageNo: 2 }), answerTo({ tab: 'today' }), answerTo({ tab: 'all' })]).toEqual([
    2,
    1,
    undefined,
  ])
})
