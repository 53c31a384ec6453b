/** Transactions on a dealer's credit or asset account: backend code, sign and label. */
const activities = {
  reduce: ['REDUCE', '-', '调减'],
  increase: ['INCREASE', '+', '调增'],
  pay: ['PAY', '-', '支付'],
  topUp: ['TOP_UP', '+', '充值'],
  overdue: ['OVERDUE', '-', '过期'],
  frozen: ['FROZEN', '-', '冻结'],
  thaw: ['THAW', '+', '解冻'],
  deductions: ['DEDUCTIONS', '-', '扣减'],
  penaltyInterest: ['PENALTY_INTEREST', '-', '罚息'],
  payRefund: ['PAY_REFUND', '+', '支付退款'],
  topUpRefund: ['TOP_UP_REFUND', '-', '充值退款'],
  pretest: ['PRETEST', '+', '预发'],
  pretestTakeEffect: ['PRETEST_TAKE_EFFECT', '+', '预发生效'],
  overdueCancelBeforeEffect: ['PRETEST_CANCEL_BEFORE_EFFECT', '-', '积分预发取消-生效前'],
  overdueCancelAfterEffect: ['PRETEST_CANCEL_AFTER_EFFECT', '-', '积分预发取消-生效后'],
  withholding: ['WITHHOLDING', '-', '预扣'],
  withholdingTakeeffect: ['WITHHOLDING_TAKE_EFFECT', '-', '预扣-生效'],
  lockedBudget: ['LOCKED_BUDGET', '+', '锁定预算'],
  releaseBudget: ['RELEASE_BUDGET', '-', '释放预算'],
  budgetOverdue: ['BUDGET_OVERDUE', '-', '预算未使用完、回滚'],
  principal: ['PRINCIPAL', '+', '本金'],
  creditAmountChange: ['creditAmountChange', '+', '信用额度调整'],
  redeem: ['redeem', '+', '赎回'],
  cashOut: ['cashOut', '-', '提现'],
} satisfies Record<string, [code: string, sign: string, name: string]>

const rows = Object.values(activities)

export const ACCOUNT_VIEW_FLOW: Record<string, string> = Object.fromEntries(
  Object.entries(activities).map(([key, [code]]) => [key, code]),
)
export const ACCOUNT_VIEW_FLOW_STATE: Record<string, string> = Object.fromEntries(rows.map(([code, sign]) => [code, sign]))
export const ACCOUNT_VIEW_FLOW_NAME: Record<string, string> = Object.fromEntries(rows.map(([code, , name]) => [code, name]))
