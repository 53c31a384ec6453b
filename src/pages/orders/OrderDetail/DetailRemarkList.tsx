import { Card } from '@/shared/cards/Card'
import { TimeLine } from '@/shared/cards/TimeLine'
import { formatDate } from '@/vocabulary/dates'
import type { TradeOrder } from '../service'

/** Remarks added since the order was placed. */
export function DetailRemarkList({ remarkList }: { remarkList: NonNullable<TradeOrder['remarkList']> }) {
  if (!remarkList.length) return null
  const timeLine = (
    <TimeLine>
      {remarkList.map(({ id, remark, addTime }) => (
        <TimeLine.Item key={id} name={remark} content={formatDate(addTime)} leftSideStyle={{ width: 0, marginRight: 0 }} />
      ))}
    </TimeLine>
  )
  return <Card title="备注信息" fields={[{ render: timeLine }]} />
}
