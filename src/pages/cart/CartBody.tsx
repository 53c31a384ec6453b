import { type ReactElement, useState } from 'react'
import { Keyboard, View } from 'react-native'
import { useIntl } from '@/core/intl'
import { askToSignIn, currentUser, isStillServed, useUser } from '@/core/session'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { confirm, errorModal } from '@/shared/dialogs/dialogs'
import { openPreOrder } from '@/shared/goods/preOrder'
import { CommonFlatList } from '@/shared/lists/CommonFlatList'
import { useLeave } from '@/shared/page/useLeave'
import { useAction } from '@/shared/reading/useAction'
import { CartFooter } from './CartFooter'
import { type CartRow, cartRows, linesOf, selectedLines } from './cartRows'
import { InvalidHeader } from './InvalidHeader'
import { PlatformPromotionList } from './PlatformPromotionList'
import { ProductLine } from './ProductLine'
import { ShopHeader } from './ShopHeader'
import type { CartLine } from './service'
import { changesBetween, orderOf, refusalOf, splitTexts } from './submission'
import type { CartSource } from './useCart'

type Props = {
  cart: CartSource
  /** Given while the cart is being edited: the lines that are ticked then, by id. The server's selection stays as it is. */
  ticked?: ReadonlySet<number>
  onTick?: (ticked: ReadonlySet<number>) => void
  /** Drawn in place of the lines when there are none. */
  empty?: ReactElement
  /** The old order that is bought again. */
  repurchaseOrderCode?: string
}

/** The lines of a cart, and the bar that orders or deletes them. */
export function CartBody({ cart, ticked, onTick, empty, repurchaseOrderCode }: Props) {
  const { formatMessage } = useIntl()
  const user = useUser()
  const rows = cartRows(cart.data)
  const valid = linesOf(rows, true)
  const [isPriceOpen, setPriceOpen] = useState(false)
  const [toSplit, setToSplit] = useState<string[]>([])

  const isTicked = (line: CartLine) => (ticked ? ticked.has(line.id) : !!line.isSelected)
  const { select } = cart
  const tick = (lines: CartLine[], isOn: boolean) => {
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

  const askWithoutGift = () =>
    confirm(
      formatMessage({ id: 'trade.cart.modal.lackGiftTitle', defaultMessage: '赠品不足' }),
      formatMessage({ id: 'trade.cart.modal.lackGiftContent', defaultMessage: '赠品不足，请更换赠品或直接下单' }),
      {
        okText: formatMessage({ id: 'trade.cart.modal.lackGiftOkText', defaultMessage: '立即下单' }),
        cancelText: formatMessage({ id: 'trade.cart.modal.lackGiftCancelText', defaultMessage: '暂不下单' }),
      },
    )

  const leave = useLeave()
  const submit = useAction(async () => {
    // A quantity that is still being typed belongs to the order.
    if (Keyboard.isVisible()) await leaveField()
    const seen = cart.shown()
    const held = (await cart.settled()) && (await cart.settled({ maxAge: 3000 }))
    if (!seen || !held) return
    const changes = changesBetween(seen, held)
    if (changes.length) {
      // Where a session has ended, this is the cart of a guest.
      if (user && !(await isStillServed())) return
      if (user && !currentUser()) return askToSignIn()
      return errorModal('购物车有变动，请确认后再结算', changes.join('\n'))
    }
    const selected = selectedLines(held)
    const refusal = refusalOf(selected)
    if (refusal) return errorModal('提示', refusal)
    const exceeding = splitTexts(selected)
    if (exceeding.length) return setToSplit(exceeding)
    const isGiftShort = held.cartSummary?.extra?.hasSelectedGiftLineInventoryShortage === 'true'
    if (isGiftShort && !(await askWithoutGift())) return
    await leave(() => openPreOrder({ ...orderOf(selected), repurchaseOrderCode }, 'cart'))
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
            onCheck={isOn => tick(row.lines, isOn)}
          />
        )
      }
      case 'line':
        return <ProductLine row={row} cart={cart} checked={isTicked(row.line)} onCheck={tick} />
    }
  }

  const isEmpty = !cart.data?.cartGroup?.totalLineCnt
  return (
    <View style={styles.body}>
      <CommonFlatList
        data={isEmpty ? [] : rows}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) => renderRow(item)}
        ListEmptyComponent={empty}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
      />
      {!isEmpty && (
        <CartFooter
          cart={cart.data}
          isAhead={cart.isAhead}
          isEdit={!!ticked}
          tickedCount={valid.filter(isTicked).length}
          onCheckAll={isOn => tick(valid, isOn)}
          onDelete={remove}
          onSubmit={submit.run}
          isSubmitting={submit.busy}
          isPriceOpen={isPriceOpen}
          onTogglePrice={repurchaseOrderCode ? undefined : () => setPriceOpen(!isPriceOpen)}
        />
      )}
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
    </View>
  )
}

/** Phones tell a little later that a field has been left. */
function leaveField() {
  Keyboard.dismiss()
  return new Promise(resolve => setTimeout(resolve, 100))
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
