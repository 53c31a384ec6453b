/** Fields of orders that are paid in two stages. Amounts are plain numbers in yuan. */
export type Presale = {
  /** Progress as a number, e.g. 100: deposit due, 201: final payment due. */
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
  /** Undefined until paid. */
  payAt?: number
  originAmount?: number
  paymentAmount?: number
  paymentChannelText?: string
  externalTradeNo?: string
}

export const stagePayment = ({ paymentInfos }: Presale, number: 1 | 2) => paymentInfos?.find(({ stage }) => stage === number)
