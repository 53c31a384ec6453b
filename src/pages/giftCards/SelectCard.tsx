import { useState } from 'react'
import { ScrollView } from 'react-native'
import { refresh, useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { createStyle } from '@/kit/style'
import { getOrderRenderData, type OrderCard, type PreOrderData, type TradeOrderRenderParams } from '@/pages/checkout/service'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { Answer } from '@/shared/page/Answer'
import { Notice } from '@/shared/page/Notice'
import { PageFoot } from '@/shared/page/PageFoot'
import { PageSpinner } from '@/shared/page/PageSpinner'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useLeave } from '@/shared/page/useLeave'
import { useAction } from '@/shared/reading/useAction'
import { useServerRender } from '@/shared/reading/useServerRender'
import { BENEFIT_TYPE, OPERATION_PROMOTION_TYPE } from '@/vocabulary/campaigns'
import type { BenefitEntry } from '@/vocabulary/giftCards'
import { BindCard } from './BindCard'
import { CardItem } from './CardItem'

/** Selects the gift cards for the order that is being confirmed. */
export default function SelectCard() {
  const { formatMessage } = useIntl()
  const { cardCommonData } = useCommonData()
  return (
    <PageWrapper title={formatMessage({ id: 'trade.selectCard.pageTitle', defaultMessage: '选择礼品卡' })}>
      {cardCommonData ? (
        <Cards order={cardCommonData.renderParams} />
      ) : (
        <Notice
          text="没有待确认的订单，请回到购物车重新结算"
          action={{ label: '去购物车', press: () => NavigationService.navigate('TabCart') }}
        />
      )}
    </PageWrapper>
  )
}

type Rendered = PreOrderData & { selection: BenefitEntry[] }

function Cards({ order }: { order: TradeOrderRenderParams }) {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  const [tab, setTab] = useState('usable')
  const { benefitParams = [] } = order
  const points = benefitParams.filter(({ benefitType }) => benefitType === BENEFIT_TYPE.point)
  const others = benefitParams.filter(entry => !points.includes(entry))

  const rendered = useServerRender<Rendered>({
    load: async shown => {
      const selection = shown?.selection ?? others
      const extraParam = { currentPromotionType: OPERATION_PROMOTION_TYPE.card }
      const answer = await getOrderRenderData({ ...order, benefitParams: [...selection, ...points], extraParam })
      return answer && { ...answer, selection }
    },
  })
  const check = ({ benefitId, activity }: OrderCard, isOn: boolean) => {
    const entry = { activityId: activity?.id, benefitId, shopId: activity?.shopId, benefitType: BENEFIT_TYPE.card }
    const change = (selection: BenefitEntry[]) => {
      const others = selection.filter(other => other.benefitId !== benefitId)
      return isOn ? [...others, entry] : others
    }
    void rendered.change({ preview: shown => ({ ...shown, selection: change(shown.selection) }) })
  }
  const confirm = useAction(async () => {
    const settled = await rendered.settled()
    if (!settled) return
    await refresh('preOrderCommonData', current => ({ ...current, selectedCards: settled.selection }))
    leave()
  })

  const isUsable = tab === 'usable'
  const tabs = [
    { key: 'usable', title: formatMessage({ id: 'trade.selectCard.tab.canUse', defaultMessage: '可使用' }) },
    { key: 'over', title: formatMessage({ id: 'trade.selectCard.tab.cantUse', defaultMessage: '不可使用' }) },
  ]
  return (
    <>
      <BindCard onBound={rendered.refresh} />
      <KeyTabs tabs={tabs} value={tab} onChange={setTab} />
      <Answer of={rendered}>
        {({ benefitInfo = {}, selection }) => {
          const cards = (isUsable ? benefitInfo.availableList : benefitInfo.unavailableList) ?? []
          if (!cards.length) {
            return <Notice text={formatMessage({ id: 'common.cardList.noCard', defaultMessage: '您暂无可用礼品卡~' })} />
          }
          return (
            <ScrollView contentContainerStyle={styles.list}>
              {cards.map(card => (
                <CardItem
                  key={card.benefitId}
                  card={{ ...card, ...card.benefitUsageInfo }}
                  isUsable={isUsable}
                  isChecked={selection.some(({ benefitId }) => benefitId === card.benefitId)}
                  onCheck={isUsable ? isOn => check(card, isOn) : undefined}
                />
              ))}
            </ScrollView>
          )
        }}
      </Answer>
      <PageFoot
        buttons={[
          {
            label: formatMessage({ id: 'common.action.confirm', defaultMessage: '确定' }),
            disabled: !rendered.data,
            busy: confirm.busy,
            press: () => confirm.run(),
          },
        ]}
      />
      <PageSpinner visible={!!rendered.data && rendered.loading} />
    </>
  )
}

const styles = createStyle({ list: { paddingHorizontal: 12, paddingBottom: 12 } })
