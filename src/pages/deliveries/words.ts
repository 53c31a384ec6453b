import { dictionary, stateColors } from '@/vocabulary/dictionary'

const { waiting, done, refused } = stateColors

/** In the order of the tabs. */
export const [DELIVERY_ORDER_STATUS, DELIVERY_ORDER_STATUS_MAP] = dictionary({
  TO_CONFIRMED: ['待确认', waiting],
  PENDING_ORDER: ['待接单', waiting],
  TO_SHIPPING: ['待发货', waiting],
  SHIPPING: ['发货中 ', waiting],
  ARRIVAL: ['已到货 ', done],
  SIGNED: ['已签收 ', done],
  CANCELED: ['已取消 ', '#CCCCCC'],
  REJECTED: ['已驳回', refused],
})

/** Who delivers the goods. */
export const DELIVERY_MODEL_DICT = {
  '01': { label: '配送', value: 'SHOP' },
  '02': { label: '自提', value: 'SELF' },
}

export const [DISTRIBUTE_VEHICLE_TYPE] = dictionary({ '01': '店铺配车', '02': '自行配车' })
