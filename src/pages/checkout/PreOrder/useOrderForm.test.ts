import { act, renderHook } from '@testing-library/react-native'
import { refresh } from '@/core/commonData'
import { getNotDealerInvoiceList, type InvoiceInfo } from '@/pages/invoices/service'
import type { PreOrderData, TradeOrderParams } from '../service'
import { useOrderForm } from './useOrderForm'

jest.mock('@/pages/invoices/service', () => ({ getNotDealerInvoiceList: jest.fn() }))

test('never sends the proposed invoice title while the chosen one is still loading', async () => {
  await refresh('role', ['CUSTOMER'])
  const [proposed, chosen] = [1, 2].map(id => ({ id, invoiceTitle: `${id}` }) as InvoiceInfo)
  let arrive = () => {}
  jest.mocked(getNotDealerInvoiceList).mockReturnValue(
    new Promise(resolve => {
      arrive = () => resolve([proposed, chosen] as InvoiceInfo[])
    }),
  )
  const order = { invoiceInfo: proposed } as PreOrderData
  const { result } = renderHook(() => useOrderForm({} as TradeOrderParams, { needInvoice: true, titleId: 2 }, () => {}, order))
  expect(result.current.invoiceInfo).toBeUndefined()
  await act(async () => arrive())
  expect(result.current.invoiceInfo).toBe(chosen)
})
