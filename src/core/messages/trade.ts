import { address } from './trade/address'
import { afterSales } from './trade/afterSales'
import { cart } from './trade/cart'
import { checkout } from './trade/checkout'
import { itemDetail } from './trade/itemDetail'
import { order } from './trade/order'
import { pay } from './trade/pay'

export const trade = { ...address, ...afterSales, ...cart, ...checkout, ...itemDetail, ...order, ...pay }
