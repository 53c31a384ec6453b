import { dictionary } from './dictionary'

export const [INVOICE_TYPES, INVOICE_TYPES_MAP] = dictionary({
  SPECIAL_VAT_INVOICE: '增值税专用发票',
  ORDINARY_VAT_INVOICE: '增值税普通发票',
})

export const INVOICE_STATUS_MAP = {
  WAIT_INVOICING: '待开票',
  INVOICED_PENDING: '开票中',
  PART_INVOICED: '部分开票',
  INVOICED: '开票完成',
  INVOICE_FAILED: '开票失败',
}

/** Who the invoice is issued to. */
export const INVOICE_TYPE = { person: 'PERSONAL', company: 'COMPANY', enterprise: 3 } as const
export const INVOICE_KIND = { electronic: 'GENERAL', vat: 'PROFESSION' } as const
