import { earlyTaps, hasTappedElsewhereSince, ignoreLastTap, ignoreStaleTaps, isDeliberateTap } from './quickTaps'

const now = jest.spyOn(performance, 'now')
let clock = 0
beforeEach(() => {
  // Long after the taps of the previous test.
  clock += 60_000
})

const change = (time: number, how?: Parameters<typeof ignoreStaleTaps>[0]) => {
  now.mockReturnValue(clock + time)
  ignoreStaleTaps(how)
}
type Place = { x?: number; y?: number; target?: string | null }
const tap = (time: number, text: string, { x = 100, y = 700, target = text.replace(/\d/g, '') }: Place = {}) =>
  isDeliberateTap({ x, y, time: clock + time }, target, text)

test('the second tap of a double tap only counts for the same element', () => {
  expect([tap(0, '+'), tap(100, '+'), tap(200, '+')]).toEqual([true, true, true])
  const [upper, lower] = [{ target: 'upper' }, { target: 'lower' }]
  expect([tap(1000, '编辑', upper), tap(1200, '完成', upper)]).toEqual([true, false])
  expect([tap(2000, '待付款(3)'), tap(2200, '待付款(2)')]).toEqual([true, true])
  // Continuous tapping does not count for the new button. A tap after a pause, or in another place, does.
  expect([tap(3000, '去结算'), tap(3400, '提交订单'), tap(3800, '确定支付'), tap(4300, '确定支付')]).toEqual([
    true,
    false,
    false,
    true,
  ])
  expect([tap(5000, '去结算'), tap(5100, '提交订单', { y: 640 })]).toEqual([true, true])
  expect([tap(6000, '删除', upper), tap(6200, '删除', lower), tap(6500, '删除', lower)]).toEqual([true, false, false])
  // Going back page by page.
  const back = (time: number, page: number) => {
    const isMeant = tap(time, '返回', { target: `${page}` })
    if (isMeant) change(time + 10)
    return isMeant
  }
  expect([back(7000, 1), back(7350, 2), back(7700, 2), back(8050, 3), back(8400, 3)]).toEqual([true, false, true, false, true])
})

test('another tap in the same place does not count for content that has just appeared there', () => {
  expect(tap(0, '去结算')).toBe(true)
  change(550)
  expect([tap(600, '提交订单', { x: 130 }), tap(650, '返回', { x: 22, y: 22 })]).toEqual([false, true])
  expect(tap(1100, '提交订单')).toBe(true)
  // The first tap in another place counts after a change, and so does the next one.
  change(2000)
  expect([tap(2100, '+', { x: 300 }), tap(2200, '+', { x: 300 })]).toEqual([true, true])
  // The previous tap was on a text field.
  change(3000, { place: { x: 100, y: 300 } })
  expect([tap(3100, '去结算', { y: 300 }), tap(3200, '清除')]).toEqual([false, true])
  expect(tap(5000, '立即支付')).toBe(true)
  change(5100, { mustRead: true })
  change(5200)
  // Continuous tapping never pays, and the user is told why. A tap after a pause does.
  const explain = jest.spyOn(earlyTaps, 'explain')
  expect(tap(5300, '确定支付')).toBe(false)
  expect(explain).not.toHaveBeenCalled()
  expect([5900, 6800, 7700, 8750].map(time => tap(time, '确定支付'))).toEqual([false, false, false, true])
  expect(explain).toHaveBeenCalledTimes(3)
})

test('tapping the same button again, or blank ground, is not tapping elsewhere', () => {
  const [upper, lower] = [{ target: 'upper' }, { target: 'lower' }]
  const hasTappedElsewhere = () => hasTappedElsewhereSince(clock + 10)
  tap(0, '申请售后', upper)
  tap(1000, '申请售后', upper)
  tap(1500, '', { target: null })
  expect(hasTappedElsewhere()).toBe(false)
  tap(2000, '申请售后', lower)
  expect(hasTappedElsewhere()).toBe(true)
})

test('tapping a blocked button is not tapping elsewhere, but does not undo an earlier tap elsewhere', () => {
  const hasTappedElsewhere = () => hasTappedElsewhereSince(clock + 10)
  const tapBlocked = (time: number, text: string) => {
    tap(time, text)
    ignoreLastTap(clock + 10)
  }
  tap(0, '申请售后')
  tapBlocked(1000, '复购')
  tapBlocked(2000, '确认收货')
  expect(hasTappedElsewhere()).toBe(false)
  tap(3000, '待付款')
  tapBlocked(4000, '复购')
  expect(hasTappedElsewhere()).toBe(true)
})
