import { type MessageDescriptor, type MessageValues, messagesUnder } from '@/core/intl'
import { ACTIVITY_KEY_TYPE } from '@/vocabulary/campaigns'
import { type Amount, formatPrice } from '@/vocabulary/formatPrice'

/** A campaign and its progress, from the cart's response. */
export type HitCampaign = {
  /** A threshold is reached. */
  satisfied?: boolean
  display?: {
    key?: string
    details?: {
      fee?: Amount
      discount?: Amount
      quantity?: Amount
      needFee?: Amount
      needQuantity?: Amount
      nextDiscount?: Amount
      /** 85 means 8.5折. */
      nextDiscountRatio?: Amount
    }
  }
}

/** Describes the progress of a campaign; undefined for campaigns without a matching text. */
export function campaignHint({ satisfied = false, display }: HitCampaign = {}) {
  const { key, details = {} } = display ?? {}
  const { quantity, needQuantity, nextDiscountRatio } = details
  const counts = Number(quantity) || Number(needQuantity) ? 'PIECES' : 'AMOUNT'
  const known = {
    quantity,
    needQuantity,
    fee: formatPrice({ price: details.fee }),
    discount: formatPrice({ price: details.discount }),
    needFee: formatPrice({ price: details.needFee }),
    nextDiscount: formatPrice({ price: details.nextDiscount }),
    ratio: Number(nextDiscountRatio) / 10,
  }
  const sentence = sentences.find(
    one =>
      one.satisfied === satisfied &&
      one.of.some(kind => kind === key) &&
      (!one.counts || one.counts === counts) &&
      (one.needs ?? []).every(name => known[name]),
  )
  return sentence && ([sentence.text, sentence.values(known)] as const)
}

type Known = Record<'quantity' | 'needQuantity' | 'fee' | 'discount' | 'needFee' | 'nextDiscount', Amount> & { ratio: number }
type Sentence = {
  satisfied: boolean
  of: string[]
  counts?: 'AMOUNT' | 'PIECES'
  /** The text is only used if these are set. */
  needs?: (keyof Known)[]
  text: MessageDescriptor
  values: (known: Known) => MessageValues
}

const say = messagesUnder('member.search')
const { deduction, percent, exchange } = ACTIVITY_KEY_TYPE

const sentences: Sentence[] = [
  {
    satisfied: false,
    of: [deduction],
    counts: 'AMOUNT',
    needs: ['needFee', 'nextDiscount'],
    text: say('noSatisfiedDeductionFee', '再加购{fee}元，减{discount}元'),
    values: ({ needFee, nextDiscount }) => ({ fee: needFee, discount: nextDiscount }),
  },
  {
    satisfied: true,
    of: [deduction, percent],
    counts: 'AMOUNT',
    text: say('satisfiedFee', '满{fee}元，已减{discount}元'),
    values: ({ fee, discount }) => ({ fee, discount }),
  },
  {
    satisfied: false,
    of: [deduction],
    counts: 'PIECES',
    needs: ['needQuantity', 'nextDiscount'],
    text: say('noSatisfiedDeductionQuantity', '再加购{quantity}件，减{discount}元'),
    values: ({ needQuantity, nextDiscount }) => ({ quantity: needQuantity, discount: nextDiscount }),
  },
  {
    satisfied: true,
    of: [deduction],
    counts: 'PIECES',
    text: say('satisfiedDeductionQuantity', '满{quantity}件，已减{discount}元'),
    values: ({ quantity, discount }) => ({ quantity, discount }),
  },
  {
    satisfied: true,
    of: [percent],
    counts: 'PIECES',
    needs: ['ratio'],
    text: say('satisfiedPercentQuantity', '满{quantity}件，享{discount}折'),
    values: ({ quantity, ratio }) => ({ quantity, discount: ratio }),
  },
  {
    satisfied: false,
    of: [percent],
    counts: 'AMOUNT',
    needs: ['ratio'],
    text: say('noSatisfiedPercentFee', '再加购{fee}元，享{discount}折'),
    values: ({ needFee, ratio }) => ({ fee: needFee, discount: ratio }),
  },
  {
    satisfied: false,
    of: [exchange],
    needs: ['needFee', 'needQuantity'],
    text: say('noSatisfiedExchangeQuantity', '满{fee}元，享{discount}件换购'),
    values: ({ needFee, needQuantity }) => ({ fee: needFee, discount: needQuantity }),
  },
]
