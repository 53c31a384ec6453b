import { commitOptions, controller, flow, func, type Paged, pagedQuery, rowsOf } from '@/core/operations'
import type { Id } from '@/core/pages'
import type { RequestOptions } from '@/core/request'
import type { CodeOf } from '@/vocabulary/dictionary'
import type { Money } from '@/vocabulary/formatPrice'
import type { INVOICE_STATUS_MAP, INVOICE_TYPES } from '@/vocabulary/invoices'

// Invoice titles. A dealer has a single record, other buyers have a list.

export type InvoiceInfo = {
  id: number
  invoiceTitle?: string
  invoiceTitleTypeDict?: 'PERSON' | 'COMPANY'
  invoiceKindDict?: CodeOf<typeof INVOICE_TYPES>
  taxpayersNum?: string
  bankName?: string
  bankAccount?: string
  accountName?: string
  email?: string
  enterpriseAddress?: string
  phone?: string
  remark?: string
  isDefault?: boolean
  /** The title itself, if the outer record only describes its owner. */
  invoiceBO?: { id: number }
}

/** The dealer's own record. */
export const getInvoiceList = () => func<InvoiceInfo>('b2b_partner_QueryDealerInvoiceDataFunc', {})
export const editingInvoice = (record: InvoiceInfo) => func('b2b_partner_EditDealerInvoiceFunc', record)
export const createInvoice = (record: Omit<InvoiceInfo, 'id'>) => flow('invoice2b_CreateInvoiceFlow', record)

export async function getNotDealerInvoiceList(filter: { id?: number | string; invoiceKindDict?: string } = {}) {
  return rowsOf(await callController<Paged<InvoiceInfo>>('page', pagedQuery({ pageSize: 50, ...filter })))
}
export const createUserInvoice = (title: Omit<InvoiceInfo, 'id'>) => callController('create', title, commitOptions)
/** Finds an identical title in the list. */
export const findAlike = async (title: Omit<InvoiceInfo, 'id'>) =>
  (await getNotDealerInvoiceList()).find(known =>
    Object.entries(title).every(([name, value]) => String(known[name as keyof InvoiceInfo] ?? '') === String(value ?? '')),
  )
export const editUserInvoice = (title: InvoiceInfo) => callController('edit', title)
export const deleteNotDealerInvoice = ({ id }: { id: number }) => callController('delete', { id })
export const setDefaultNotDealerInvoice = (id: number) => callController('setIsDefault', { id })

const callController = <T>(operation: string, argument: object, options?: RequestOptions) =>
  controller<T>('b2b_partner_MallBuyerInvoiceController', operation, argument, options)

/** Requests an invoice for an order that was placed without one. */
export const makeupInvoice = (tradeOrderId: Id, title: InvoiceInfo) =>
  flow('trade2b_SupplementalInvoiceFlow', {
    tradeOrderId,
    buyerSelectedInvoiceTO: { shop: { entity: {} }, invoice: { userEntity: {}, invoiceBO: title.invoiceBO ?? title } },
  })

/** An invoice issued for an order. */
export type InvoiceLine = {
  invoiceCode?: string
  invoiceNum?: string
  invoiceAmt?: Money
  invoiceStatusDict?: keyof typeof INVOICE_STATUS_MAP
  expressCode?: string
  remark?: string
  attachment?: { files?: { url?: string }[] }
}
