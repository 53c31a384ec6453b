import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Checkbox } from '@/kit/Checkbox'
import { createStyle } from '@/kit/style'
import { Toast } from '@/kit/Toast'
import { GoodsRow } from '@/shared/goods/GoodsRow'
import { forgetCartOrder } from '@/shared/goods/preOrder'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useLeave } from '@/shared/page/useLeave'
import { useAction } from '@/shared/reading/useAction'
import { trackChange } from '@/shared/reading/useServerRender'
import { CART_GIFT_INVALID_TYPE } from '@/vocabulary/cart'
import type { CandidateGift, GiftPromotion } from '@/vocabulary/cartCampaigns'
import { attributesText } from '@/vocabulary/items'
import { changeGift } from './service'

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** The campaign whose gifts are being chosen. */
    giftCommonData: { promotion?: GiftPromotion }
  }
}

/** Page to choose the gifts earned by the cart. */
export default function ChooseGift() {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  const { promotion = {} } = useCommonData().giftCommonData ?? {}
  const { candidateGiftCartLines: gifts = [], giftLimitLineQuantities: most = 0 } = promotion
  const [chosen, setChosen] = useState(() => gifts.filter(({ checked }) => checked).map(({ skuId }) => skuId))

  const choose = ({ skuId }: CandidateGift, isOn: boolean) => {
    const others = chosen.filter(id => id !== skuId)
    if (!isOn) return setChosen(others)
    if (chosen.length < most) return setChosen([...chosen, skuId])
    const words = { id: 'trade.chooseGift.canOnlyChooseAtMost', defaultMessage: '最多只能选择{maxQuantity}件赠品哦~' } as const
    Toast.info(formatMessage(words, { maxQuantity: most }), 2)
  }
  const confirm = useAction(async () => {
    forgetCartOrder()
    await trackChange(changeGift(promotion, chosen))
    leave()
  })

  const label = formatMessage({ id: 'trade.chooseGift.confirmBtn', defaultMessage: '确定' })
  return (
    <PageWrapper
      title={formatMessage({ id: 'trade.chooseGift.pageTitle', defaultMessage: '选择赠品' })}
      foot={{
        label: `${label}(${chosen.length}/${most})`,
        disabled: !gifts.length,
        busy: confirm.busy,
        press: () => confirm.run(),
      }}
    >
      {gifts.length ? (
        <ScrollView contentContainerStyle={styles.list}>
          {gifts.map(gift => (
            <GiftItem
              key={gift.cartLineId}
              gift={gift}
              checked={chosen.includes(gift.skuId)}
              onCheck={isOn => choose(gift, isOn)}
            />
          ))}
        </ScrollView>
      ) : (
        <Notice
          text="没有可选的赠品，请回到购物车重新选择"
          action={{ label: '去购物车', press: () => NavigationService.navigate('TabCart') }}
        />
      )}
    </PageWrapper>
  )
}

type GiftItemProps = { gift: CandidateGift; checked: boolean; onCheck: (isOn: boolean) => void }

function GiftItem({ gift, checked, onCheck }: GiftItemProps) {
  const { formatMessage } = useIntl()
  const { title, skuImageUrl, attributes, price, quantity = 0, extra, checkBoxLocked } = gift
  const isShort = extra?.giftLineInventoryStatus === CART_GIFT_INVALID_TYPE.lockStock
  const noStock = formatMessage({ id: 'common.giftItem.noStock', defaultMessage: '赠品缺货' })
  return (
    <Checkbox checked={checked} disabled={checkBoxLocked} label={title} style={styles.gift} onChange={onCheck}>
      <View style={styles.goods}>
        <GoodsRow
          image={skuImageUrl}
          name={title}
          variant={attributesText(attributes, ' ')}
          isOver={isShort}
          price={isShort ? undefined : price?.unitRealPrice}
          figures={[isShort ? noStock : `x${quantity}`]}
        />
      </View>
    </Checkbox>
  )
}

const styles = createStyle({
  list: { padding: 12, gap: 8 },
  gift: { gap: 4, padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  goods: { flex: 1 },
})
