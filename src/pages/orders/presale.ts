/** What only an order has that is paid in two stages. Its amounts are plain numbers in yuan. */
export type Presale = {
  /** How far it has come, as a number: 100 the deposit is due, 201 the final payment. */
  status?: number
  paymentInfos?: StagePayment[]
  shippingAt?: number
  presaleLastPayStartTime?: number
  totalQuantity?: number
  totalFee?: number
  paidFee?: number
  originalShippingFee?: number
  shippingFeeDiscount?: number
  shopDiscount?: number
  platformDiscount?: number
  benefitDiscount?: number
  memberPointsDiscount?: number
  extraInfo?: { virtualCoinAmount?: number }
  bizCode?: string
}

export type StagePayment = {
  /** 1 is the deposit, 2 the final payment. */
  stage: number
  /** None until it is paid. */
  payAt?: number
  originAmount?: number
  paymentAmount?: number
  paymentChannelText?: string
  externalTradeNo?: string
}

export const stagePayment = ({ paymentInfos }: Presale, number: 1 | 2) => paymentInfos?.find(({ stage }) => stage === number)
