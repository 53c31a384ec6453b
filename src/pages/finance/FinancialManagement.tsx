import { useRef, useState } from 'react'
import { NavigationService } from '@/core/navigation'
import { requireContent } from '@/core/operations'
import { change } from '@/shared/cards/ActionRow'
import type { Row } from '@/shared/cards/Card'
import { StatusText } from '@/shared/cards/StatusText'
import type { ListHandle } from '@/shared/lists/PagedList'
import { RecordListPage } from '@/shared/lists/RecordListPage'
import { useCommit } from '@/shared/reading/useCommit'
import { formatDate } from '@/vocabulary/dates'
import { priceFormat } from '@/vocabulary/formatPrice'
import { BillConfirmModal } from './BillConfirmModal'
import { type BillAnswer, type CustomerBill, confirmBill, financialPageQueryFunc, getBillDetail } from './service'
import { CUSTOMER_BILL_STATUS_DICT_MAP } from './words'

/** The dealer's bills, to be confirmed or rejected. */
export default function FinancialManagement() {
  const [selectedBill, setSelectedBill] = useState<CustomerBill>()
  const list = useRef<ListHandle<CustomerBill>>(null)
  const confirm = useCommit({
    name: '处理账单',
    send: confirmBill,
    find: async ({ id, confirm }) => {
      const bill = requireContent(await getBillDetail(id))
      return bill.billStatusDict === (confirm ? 'CONFIRMED' : 'CONFIRMED_FAIL') ? bill : undefined
    },
    resultPage: '账务管理',
    // Each bill is answered only once.
    isIdempotent: true,
  })
  const answerBill = async (id: number, given: BillAnswer) =>
    change({
      send: () => confirm({ id, ...given }).then(() => setSelectedBill(undefined)),
      done: '确认成功',
      reread: () => list.current?.refresh(),
    })
  return (
    <>
      <RecordListPage
        ref={list}
        title="账务管理"
        getData={financialPageQueryFunc}
        query={{}}
        emptyLabel="暂无账务管理信息"
        card={bill => ({
          title: bill.code,
          state: <StatusText states={CUSTOMER_BILL_STATUS_DICT_MAP} code={bill.billStatusDict} />,
          rows,
          onPress: () => NavigationService.navigate('FinancialDetail', { id: bill.id }),
          actions: [
            { label: '确认', look: 'main', when: bill.billStatusDict === 'WAIT_CONFIRM', press: () => setSelectedBill(bill) },
          ],
        })}
      />
      <BillConfirmModal
        key={selectedBill?.id}
        visible={!!selectedBill}
        onClose={() => setSelectedBill(undefined)}
        onConfirm={async given => selectedBill && answerBill(selectedBill.id, given)}
      />
    </>
  )
}

const rows: Row<CustomerBill>[] = [
  { label: '发生日期(月)', value: ({ startAt }) => formatDate(startAt, '', 'MM') },
  { label: '期末余额(元)', value: ({ debtTotalAmt }) => priceFormat(debtTotalAmt) },
  { label: '确认失败原因', value: ({ failedReason }) => failedReason || '无' },
  { label: '确认时间', value: ({ frontConfirmedAt }) => formatDate(frontConfirmedAt, 'day') },
]
