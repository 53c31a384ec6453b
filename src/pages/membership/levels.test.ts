import { type LevelUpCondition, levelConditionsOf } from './levels'

const leaf = (value: number, difference?: number, left: LevelUpCondition['left'] = { businessKey: 'SUM_EXPERIENCE' }) => ({
  left,
  right: { value },
  difference,
})
const task = (title: string, current: string | undefined, isDone: boolean) => ({ title, current, isDone })

test.each<[string, LevelUpCondition | undefined, object]>([
  ['none', undefined, {}],
  ['a missing amount', leaf(1000, -300), { kind: 'SINGLE', name: '成长值', value: 1000, difference: -300 }],
  ['without a comparison', leaf(1000), { kind: 'SINGLE', name: '成长值', value: 1000, difference: undefined }],
  [
    'a custom name',
    leaf(9, 0, { displayName: '订单数', businessKey: 'TRADE_TIMES' }),
    { kind: 'SINGLE', name: '订单数', value: 9, difference: 0 },
  ],
  [
    'a tree, from left to right',
    { head: leaf(1000, -300), tail: { head: leaf(5, 0, { businessKey: 'TRADE_TIMES' }), tail: leaf(7, undefined, {}) } },
    {
      kind: 'MULTI',
      tasks: [task('成长值1000', '成长值700', false), task('消费金额5', '消费金额5', true), task('7', undefined, true)],
    },
  ],
  ['a tree with one leaf', { head: leaf(1, 1) }, { kind: 'MULTI', tasks: [task('成长值1', '成长值2', true)] }],
])('level conditions: %s', (_, condition, expected) => {
  expect(levelConditionsOf(condition, '金卡')).toEqual({ levelName: '金卡', ...expected })
})
