import { useState } from 'react'
import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { useUser } from '@/core/session'
import { Button } from '@/kit/Button'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { isNotSupplier, TIP_TEXT } from '@/vocabulary/roles'
import { SHOP_TYPE } from '@/vocabulary/shops'
import { CartBody } from './CartBody'
import { CartEmpty } from './CartEmpty'
import { CouponModal } from './CouponModal'
import { useCart } from './useCart'

/** The shopping cart, as a tab or as a separate page. */
export default function Cart({ isInTab = false }) {
  const { formatMessage } = useIntl()
  const user = useUser()
  const { role } = useCommonData()
  const { shopId, businessType } = useParams('Cart')
  const isO2o = !!shopId || businessType === SHOP_TYPE.o2o
  const cart = useCart({ shopId, businessType: isO2o ? SHOP_TYPE.o2o : SHOP_TYPE.b2b })
  /** Ids of the lines ticked in edit mode. */
  const [ticked, setTicked] = useState<ReadonlySet<number>>()
  const [isClaiming, setClaiming] = useState(false)

  if (user && role && !isNotSupplier(role[0])) {
    return (
      <PageWrapper style={styles.refused} trackTitle="购物车">
        <Text style={styles.refusal}>{formatMessage(TIP_TEXT.desc)}</Text>
      </PageWrapper>
    )
  }

  const { totalLineCnt = 0, platformCartCouponList: coupons = [] } = cart.data?.cartGroup ?? {}
  // Leaves edit mode when the cart is empty, so that new goods can be ordered right away.
  if (ticked && cart.data && !totalLineCnt) setTicked(undefined)

  const title = formatMessage({ id: 'trade.cart.pageTitle', defaultMessage: '购物车' })
  const links = totalLineCnt > 0 && (
    <View style={styles.links}>
      {coupons.length > 0 && (
        <Pressable style={styles.link} onPress={() => setClaiming(true)}>
          <Text style={[styles.linkText, styles.claim]}>
            {formatMessage({ id: 'trade.cart.table.getCouponBtn', defaultMessage: '领券' })}
          </Text>
        </Pressable>
      )}
      <Pressable style={styles.link} onPress={() => setTicked(ticked ? undefined : new Set())}>
        <Text style={styles.linkText}>
          {ticked
            ? formatMessage({ id: 'trade.cart.completeBtn', defaultMessage: '完成' })
            : formatMessage({ id: 'trade.cart.editBtn', defaultMessage: '编辑' })}
        </Text>
      </Pressable>
    </View>
  )

  return (
    <PageWrapper
      title={isInTab ? undefined : title}
      leftContent={
        isInTab && (
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
        )
      }
      rightContent={links}
      trackTitle={title}
      forceInset={{ bottom: isInTab ? 'never' : 'always' }}
    >
      {user === null && (
        <View style={styles.guest}>
          <Button type="primary" rank="line" onPress={() => NavigationService.navigate('Login')}>
            {formatMessage({ id: 'trade.cart.login.loginBtn', defaultMessage: '登录' })}
          </Button>
          <Text style={styles.guestText}>
            {formatMessage({
              id: 'trade.cart.login.tip',
              defaultMessage: '当前未登录，登录后商品将合并到您的账号中',
            })}
          </Text>
        </View>
      )}
      <Answer of={cart}>{() => <CartBody cart={cart} ticked={ticked} onTick={setTicked} empty={<CartEmpty />} />}</Answer>
      <CouponModal visible={isClaiming} couponList={coupons} handleClose={() => setClaiming(false)} />
    </PageWrapper>
  )
}

const styles = createStyle({
  refused: { justifyContent: 'center' },
  refusal: { margin: 12, padding: 24, borderRadius: 8, textAlign: 'center', lineHeight: 20, backgroundColor: '$white' },
  title: texts.title,
  links: { flexDirection: 'row', gap: 16 },
  link: { height: 44, justifyContent: 'center' },
  linkText: texts.body,
  claim: { color: '$primaryColor' },
  guest: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 8,
    backgroundColor: '$white',
  },
  guestText: { ...texts.note, flex: 1 },
})
