import { useRef, useState } from 'react'
import { useIntl } from '@/core/intl'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { type ListHandle, PagedList } from '@/shared/lists/PagedList'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useRecord } from '@/shared/reading/useRecord'
import type { GiftCard } from '@/vocabulary/giftCards'
import { BindCard } from './BindCard'
import { CardItem } from './CardItem'
import { getCardList, getCardSummary } from './service'

/** The buyer's gift cards. */
export default function ShoppingCard() {
  const { formatMessage } = useIntl()
  const [tab, setTab] = useState('usable')
  const list = useRef<ListHandle<GiftCard>>(null)
  const summary = useRecord({ getData: getCardSummary })
  const { availableCount = 0, expiredCount = 0, usedCount = 0 } = summary.data ?? {}
  const isUsable = tab === 'usable'
  const tabs = [
    {
      key: 'usable',
      title: `${formatMessage({ id: 'order.preorder.canUse', defaultMessage: '可使用' })}(${availableCount})`,
    },
    {
      key: 'over',
      title: `${formatMessage({ id: 'order.preorder.cantUse', defaultMessage: '不可使用' })}(${expiredCount + usedCount})`,
    },
  ]
  return (
    <PageWrapper title={formatMessage({ id: 'member.shoppingCard.myGiftCard', defaultMessage: '我的礼品卡' })}>
      <BindCard onBound={() => Promise.all([list.current?.refresh(), summary.refresh()])} />
      <KeyTabs tabs={tabs} value={tab} onChange={setTab} />
      <PagedList
        ref={list}
        getData={getCardList}
        query={{ history: !isUsable, pageSize: 5 }}
        isOnShow={false}
        renderItem={card => <CardItem card={{ ...card, available: card.balance }} isUsable={isUsable} hasUsage />}
        emptyLabel={formatMessage({ id: 'common.cardList.noCard', defaultMessage: '您暂无可用礼品卡~' })}
      />
    </PageWrapper>
  )
}
