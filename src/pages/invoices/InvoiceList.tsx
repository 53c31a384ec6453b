import { ScrollView } from 'react-native'
import { commonData, refresh, useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import type { Id } from '@/core/pages'
import { requireRoles } from '@/core/session'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { ListSkeleton } from '@/shared/lists/ListSkeleton'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { Sending } from '@/shared/page/Sending'
import { useLeave } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { useAction } from '@/shared/reading/useAction'
import { useRecord } from '@/shared/reading/useRecord'
import { isDistributor } from '@/vocabulary/roles'
import { InvoiceCard } from './InvoiceCard'
import { getInvoiceList, getNotDealerInvoiceList, type InvoiceInfo, makeupInvoice } from './service'

declare module '@/shared/goods/preOrder' {
  interface PreOrderCommonData {
    /** The selected title for each shop's invoice. */
    selectedInvoices?: Record<string, InvoiceInfo>
  }
}

/** The buyer's invoice titles, to manage them or to select one for an order. */
export default function InvoiceList() {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  const { from, shopId = '', orderId = '' } = useParams('InvoiceList')
  const { role, preOrderCommonData } = useCommonData()
  const isDealer = isDistributor(role)
  const titles = useRecord({
    getData: async (shop: Id) =>
      isDistributor(await requireRoles())
        ? [await getInvoiceList()].flatMap(title => title ?? [])
        : getNotDealerInvoiceList({ ...(shop && { id: shop }) }),
    args: shopId,
    isOnShow: true,
  })

  const choose = useAction(async (title: InvoiceInfo) => {
    if (from === 'preorder') {
      const { selectedInvoices } = commonData().preOrderCommonData ?? {}
      await refresh('preOrderCommonData', current => ({ ...current, selectedInvoices: { ...selectedInvoices, [shopId]: title } }))
    }
    if (from === 'order') await makeupInvoice(orderId, title)
    leave()
  })
  const create = {
    label: { id: 'order.invoice.newInvoice', defaultMessage: '新建发票' } as const,
    press: () => NavigationService.navigate('InvoiceCreate'),
  }
  return (
    <PageWrapper
      title={
        from
          ? formatMessage({ id: 'order.invoice.selectInvoice', defaultMessage: '选择发票' })
          : formatMessage({ id: 'order.invoice.invoiceManagement', defaultMessage: '发票管理' })
      }
      rightContent={
        !!from && (
          <Pressable onPress={() => NavigationService.push('InvoiceList')}>
            <Text style={texts.body}>{formatMessage({ id: 'order.invoice.manage', defaultMessage: '管理' })}</Text>
          </Pressable>
        )
      }
      foot={!from && !isDealer ? create : undefined}
    >
      <Answer
        of={titles}
        skeleton={<ListSkeleton onPage />}
        emptyLabel={formatMessage({ id: 'order.invoice.youHaveNotAddInvoiceInfo', defaultMessage: '您暂未添加发票信息~' })}
      >
        {all => (
          <ScrollView contentContainerStyle={styles.list}>
            {all.map(title => (
              <InvoiceCard
                key={title.id}
                title={title}
                isDealer={isDealer}
                isChosen={title.id === preOrderCommonData?.selectedInvoices?.[shopId]?.id}
                onChoose={from ? () => choose.run(title) : undefined}
                onChange={titles.refresh}
              />
            ))}
          </ScrollView>
        )}
      </Answer>
      <Sending visible={choose.busy} hasSpinner />
    </PageWrapper>
  )
}

const styles = createStyle({ list: { paddingHorizontal: 12, paddingBottom: 12 } })
