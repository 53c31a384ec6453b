import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { useUser } from '@/core/session'
import { Answer } from '@/shared/page/Answer'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { isNotSupplier, TIP_TEXT } from '@/vocabulary/roles'
import { CartBody } from './CartBody'
import { useRepurchase } from './useRepurchase'

/** The goods of a past order as a separate cart, to purchase them again. */
export default function RePurchase() {
  const { formatMessage } = useIntl()
  const { role } = useCommonData()
  const { code } = useParams('RePurchase')
  const isRefused = !!useUser() && !!role && !isNotSupplier(role[0])
  return (
    <PageWrapper title={formatMessage({ id: 'trade.repurchase.pageTitle', defaultMessage: '复购' })}>
      {isRefused ? <Notice text={formatMessage(TIP_TEXT.desc)} /> : code ? <Goods key={code} code={code} /> : <NoGoods />}
    </PageWrapper>
  )
}

function Goods({ code }: { code: string }) {
  const cart = useRepurchase(code)
  return <Answer of={cart}>{() => <CartBody cart={cart} empty={<NoGoods />} repurchaseOrderCode={code} />}</Answer>
}

function NoGoods() {
  const { formatMessage } = useIntl()
  return (
    <Notice
      text={formatMessage({ id: 'trade.repurchase.emptyTip', defaultMessage: '该订单没有商品喔' })}
      action={{
        label: formatMessage({ id: 'trade.repurchase.goBack', defaultMessage: '随便逛逛' }),
        press: () => NavigationService.pop(),
      }}
    />
  )
}
