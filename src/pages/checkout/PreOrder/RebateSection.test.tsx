import { render, screen } from '@testing-library/react-native'
import { RebateSection } from './RebateSection'

// The switch is animated.
beforeEach(() => void jest.useFakeTimers())

test.each([
  ['CUSTOMER', 'DISTRIBUTOR_SALE_MERCHANT', 30, ['活动优惠', '-¥30.00']],
  ['CUSTOMER', 'DISTRIBUTOR_SALE_MERCHANT', 0, []],
  ['DEALER', 'DISTRIBUTOR_SALE_MERCHANT', 0, ['活动优惠', '¥0.00', '是否使用返利']],
  ['BIG_CONSUMER_X', 'VOL_SALE_MERCHANT', 12.5, ['活动优惠', '-¥12.50', '是否使用返利']],
  ['BIG_CONSUMER_X', 'DISTRIBUTOR_SALE_MERCHANT', 0, []],
])('a %s with an order of type %s and a discount of %s sees the right price breakdown', (role, tradeType, value, rows) => {
  const order = { tradeType, discountAmt: { value } }
  render(<RebateSection order={order} role={[role]} isUseRebate={false} isAhead={false} onChange={jest.fn()} />)
  expect(screen.queryAllByText(/./).map(({ children }) => children.join(''))).toEqual(rows)
})
