import { type ReactElement, useState } from 'react'
import { Keyboard, View } from 'react-native'
import { useIntl } from '@/core/intl'
import { askToSignIn, currentUser, isSameUser, useUser } from '@/core/session'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { isNative } from '@/platform/flags'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { confirm, errorModal } from '@/shared/dialogs/dialogs'
import { openPreOrder } from '@/shared/goods/preOrder'
import { CommonFlatList } from '@/shared/lists/CommonFlatList'
import { useIsShown } from '@/shared/page/useLeave'
import { useAction } from '@/shared/reading/useAction'
import { useOnFocus } from '@/shared/reading/useOnFocus'
import { CartBusy } from './CartBusy'
import { CartFooter } from './CartFooter'
import { type CartRow, cartRows, linesOf, selectedLines } from './cartRows'
import { InvalidHeader } from './InvalidHeader'
import { PlatformPromotionList } from './PlatformPromotionList'
import { PriceDetail } from './PriceDetail'
import { ProductLine } from './ProductLine'
import { ShopHeader } from './ShopHeader'
import type { CartLine } from './service'
import { changesBetween, describeExcess, orderOf, reasonAgainstOrder } from './submission'
import type { CartSource } from './useCart'

type Props = {
  cart: CartSource
  /** Ids of the lines ticked in edit mode, otherwise undefined. The selection stored in the backend stays unchanged. */
  ticked?: ReadonlySet<number>
  onTick?: (ticked: ReadonlySet<number>) => void
  /** Rendered instead of the lines when the cart is empty. */
  empty?: ReactElement
  /** The past order that is purchased again. */
  repurchaseOrderCode?: string
}

/** The lines of a cart, and the bar to order or delete them. */
export function CartBody({ cart, ticked, onTick, empty, repurchaseOrderCode }: Props) {
  const { formatMessage } = useIntl()
  const user = useUser()
  const rows = cartRows(cart.data)
  const valid = linesOf(rows, true)
  const [isPriceOpen, setPriceOpen] = useState(false)
  if (isPriceOpen && ticked) setPriceOpen(false)
  // The tab bar stays reachable while the sheet is open.
  useOnFocus(() => setPriceOpen(false))
  const [toSplit, setToSplit] = useState<string[]>([])

  const isTicked = (line: CartLine) => (ticked ? ticked.has(line.id) : !!line.isSelected)
  const { select } = cart
  const selectLines = (lines: CartLine[], isOn: boolean) => {
    if (!ticked) return void select(lines, isOn)
    const ids = lines.map(({ id }) => id)
    onTick?.(new Set(isOn ? [...ticked, ...ids] : [...ticked].filter(id => !ids.includes(id))))
  }

  const remove = async () => {
    const lines = valid.filter(isTicked)
    const title = formatMessage({ id: 'trade.cart.deleteModal.title', defaultMessage: '删除' })
    const remark = formatMessage({ id: 'trade.cart.deleteModal.desc', defaultMessage: '确认要删除商品吗？' })
    if (lines.length && (await confirm(title, remark))) await cart.remove?.(lines)
  }
  const clearInvalid = async () => {
    const title = formatMessage({ id: 'trade.cart.clearModal.title', defaultMessage: '清除失效商品' })
    const remark = formatMessage({ id: 'trade.cart.clearModal.desc', defaultMessage: '确认要清除这些商品吗？' })
    if (await confirm(title, remark)) await cart.clearInvalid?.(linesOf(rows, false))
  }

  const confirmWithoutGift = () =>
    confirm(
      formatMessage({ id: 'trade.cart.modal.lackGiftTitle', defaultMessage: '赠品不足' }),
      formatMessage({ id: 'trade.cart.modal.lackGiftContent', defaultMessage: '赠品不足，请更换赠品或直接下单' }),
      {
        okText: formatMessage({ id: 'trade.cart.modal.lackGiftOkText', defaultMessage: '立即下单' }),
        cancelText: formatMessage({ id: 'trade.cart.modal.lackGiftCancelText', defaultMessage: '暂不下单' }),
      },
    )

  const isShown = useIsShown()
  const submit = useAction(async () => {
    await commitTypedQuantity()
    const displayedCart = cart.shown()
    if (!(await cart.settled()) || !(await cart.settled({ maxAge: 3000 }))) return
    // On a slow network the user may have changed the cart in the meantime, or be typing on another page.
    if (!isShown()) return
    await commitTypedQuantity()
    const currentCart = await cart.settled()
    if (!displayedCart || !currentCart) return
    const changes = changesBetween(displayedCart, currentCart)
    // If the session has ended, this is a guest's cart.
    if (changes.length && user && !(await isSameUser())) return
    if (!isShown()) return
    if (changes.length && user && !currentUser()) return askToSignIn()
    if (changes.length) return errorModal('购物车有变动，请确认后再结算', changes.join('\n'))
    const selected = selectedLines(currentCart)
    const refusal = reasonAgainstOrder(selected)
    if (refusal) return errorModal('提示', refusal)
    const splitHints = describeExcess(selected)
    if (splitHints.length) return setToSplit(splitHints)
    const isGiftShort = currentCart.cartSummary?.extra?.hasSelectedGiftLineInventoryShortage === 'true'
    if (isGiftShort && !(await confirmWithoutGift())) return
    await openPreOrder({ ...orderOf(selected), repurchaseOrderCode }, 'cart')
  })

  const renderRow = (row: CartRow) => {
    switch (row.kind) {
      case 'platformCampaigns':
        return <PlatformPromotionList promotionList={row.campaigns} businessType={cart.businessType} />
      case 'invalidHeader':
        return <InvalidHeader onClear={cart.clearInvalid && clearInvalid} />
      case 'combination':
        return (
          <View style={styles.combination}>
            <Text style={styles.combinationTag}>优惠组合</Text>
            <Text style={styles.combinationText}>以下商品组合数量满足组合优惠</Text>
          </View>
        )
      case 'shop': {
        const { totalLineCnt = 0 } = row.group
        return (
          <ShopHeader
            group={row.group}
            isValid={row.isValid}
            checked={totalLineCnt > 0 && row.lines.filter(isTicked).length === totalLineCnt}
            onCheck={isOn => selectLines(row.lines, isOn)}
          />
        )
      }
      case 'line':
        return <ProductLine row={row} cart={cart} checked={isTicked(row.line)} onCheck={selectLines} />
    }
  }

  const isEmpty = !cart.data?.cartGroup?.totalLineCnt
  return (
    <>
      <View style={styles.body}>
        <CommonFlatList
          data={isEmpty ? [] : rows}
          keyExtractor={({ key }) => key}
          renderItem={({ item }) => renderRow(item)}
          ListEmptyComponent={empty}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.list}
        />
        <PriceDetail summary={cart.data?.cartSummary} visible={isPriceOpen && !isEmpty} onClose={() => setPriceOpen(false)} />
      </View>
      {!isEmpty && (
        <CartFooter
          cart={cart.data}
          isAhead={cart.isAhead}
          isEdit={!!ticked}
          tickedCount={valid.filter(isTicked).length}
          onCheckAll={isOn => selectLines(valid, isOn)}
          onDelete={remove}
          onSubmit={submit.run}
          isPriceOpen={isPriceOpen}
          onTogglePrice={repurchaseOrderCode ? undefined : () => setPriceOpen(!isPriceOpen)}
        />
      )}
      <CartBusy busy={cart.loading || submit.busy} />
      <CommonModal
        visible={toSplit.length > 0}
        title="提示"
        onClose={() => setToSplit([])}
        footerProps={{ btnText: '确定', onPress: () => setToSplit([]) }}
      >
        {['下单的产品中存在需要拆单的产品，如下:', ...toSplit, '超出部分请分开下单'].map(text => (
          <Text key={text} style={styles.splitText}>
            {text}
          </Text>
        ))}
      </CommonModal>
    </>
  )
}

async function commitTypedQuantity() {
  Keyboard.dismiss()
  // Phones deliver the blur event with a delay.
  if (isNative) await new Promise(resolve => setTimeout(resolve, 100))
}

const styles = createStyle({
  body: { flex: 1 },
  list: { paddingHorizontal: 12, paddingBottom: 12 },
  combination: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingTop: 12,
    backgroundColor: '$white',
  },
  combinationTag: {
    paddingHorizontal: 4,
    borderRadius: 2,
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 18,
    color: '$primaryColor',
    backgroundColor: '#FBEAE6',
  },
  combinationText: { ...texts.detail, flex: 1, color: '$colorText' },
  splitText: { ...texts.body, paddingVertical: 4 },
})
