import { useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import type { Id } from '@/core/pages'
import { isDefiniteFailure } from '@/core/request'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { lazySheet } from '@/shared/dialogs/lazySheet'
import type { UploadedFile } from '@/shared/files/uploadImage'
import { onPictureError } from '@/shared/files/uploads'
import { ChosenRow } from '@/shared/forms/FormRow'
import { type Entry, RecordForm } from '@/shared/forms/RecordForm'
import { useDraft } from '@/shared/forms/useDraft'
import { GoodsRow } from '@/shared/goods/GoodsRow'
import type { SkuRecord } from '@/shared/goods/itemSkus'
import { QuantityStepper } from '@/shared/goods/QuantityStepper'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useLeave } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { useCommit } from '@/shared/reading/useCommit'
import { useRecord } from '@/shared/reading/useRecord'
import { REVERSE_TRADE_ORDER_TYPES } from '@/vocabulary/afterSales'
import {
  type AfterSalesType,
  availableQuantityOf,
  cancelAfterDeliver,
  getAfterSaleApply,
  goodsOf,
  isAppliedFor,
  type ReverseSkuLine,
} from './service'

/** Form to cancel unshipped goods, or to return or exchange shipped ones. */
export default function AsApply() {
  const { formatMessage } = useIntl()
  const { tradeOrderId = '', tradeOrderLineId = '', asType } = useParams('AsApply')
  const wanted = String(tradeOrderLineId).split(',').filter(Boolean)
  const lines = useRecord({
    getData: async (id: Id) =>
      (await getAfterSaleApply(id)).filter(line => !wanted.length || wanted.includes(String(line.tradeOrderLineId))),
    args: tradeOrderId,
    enabled: !!tradeOrderId,
  })
  return (
    <PageWrapper title={formatMessage({ id: 'trade.asApply.appleAfterSales', defaultMessage: '申请售后' })}>
      <Answer of={lines} emptyLabel={formatMessage({ id: 'trade.asApply.noAfterSales', defaultMessage: '暂无法进行申请售后。' })}>
        {known => <Application orderId={tradeOrderId} lines={known} asType={asType} reread={lines.refresh} />}
      </Answer>
    </PageWrapper>
  )
}

/** By type of request and line. */
type Entered = { quantities: Record<string, number>; wanted: Record<string, SkuRecord> }
type Reason = { reverseReason: string; files?: readonly UploadedFile[] }
type Props = { orderId: Id; lines: readonly ReverseSkuLine[]; asType?: AfterSalesType; reread: () => unknown }

function Application({ orderId, lines, asType, reread }: Props) {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  // Without a type in the URL, the buyer chooses between the possible ones.
  const kinds = REVERSE_TRADE_ORDER_TYPES.map(({ value, label }) => ({ key: value as AfterSalesType, title: label }))
  const possible = kinds.filter(({ key }) => lines.some(line => availableQuantityOf(line, key) > 0))
  const [type, setType] = useState(asType ?? possible.at(-1)?.key ?? 'CANCEL_AFTER_DELIVERY')
  const [{ quantities = {}, wanted = {} }, updateDraft] = useDraft<Entered>()

  const keyOf = ({ tradeOrderLineId }: ReverseSkuLine) => `${type} ${tradeOrderLineId}`
  const setQuantity = (key: string, quantity: number) =>
    updateDraft(known => ({ quantities: { ...known.quantities, [key]: quantity } }))
  const setWantedSku = (key: string, sku: SkuRecord) => updateDraft(known => ({ wanted: { ...known.wanted, [key]: sku } }))
  const requestedLines = lines.map(line => {
    const availableApplyQuantity = availableQuantityOf(line, type)
    const entered = quantities[keyOf(line)] ?? availableApplyQuantity
    const derivativeSku = wanted[keyOf(line)]
    return { ...line, availableApplyQuantity, reverseLineSaleNum: Math.min(entered, availableApplyQuantity), derivativeSku }
  })
  const send = useCommit({
    name: '提交售后申请',
    send: cancelAfterDeliver,
    find: async application => (await isAppliedFor(application)) || undefined,
    resultPage: '退款/售后',
  })
  const submit = async ({ reverseReason, files = [] }: Reason) => {
    const reason = type === 'CANCEL_AFTER_DELIVERY' ? { reverseReason, reverseAttachment: { files } } : {}
    try {
      await send({ tradeOrderId: orderId, reverseTradeOrderType: type, lines: requestedLines, ...reason })
    } catch (error) {
      // Somebody else may have applied for the same goods, or the merchant may have shipped them.
      if (isDefiniteFailure(error)) await reread()
      throw error
    }
    leave(() => NavigationService.replace('AfterSales'))
  }
  return (
    <>
      {!asType && possible.length > 1 && (
        <KeyTabs tabs={possible} value={type} onChange={key => setType(kinds.find(kind => kind.key === key)?.key ?? type)} />
      )}
      <RecordForm<Reason>
        header={
          <View style={styles.lines}>
            {requestedLines.map(line => (
              <View key={line.tradeOrderLineId} style={styles.line}>
                <GoodsRow {...goodsOf(line)} price={line.salePrc ?? {}} figures={[`x${line.tradeOrderQty ?? 0}`]} />
                <View style={styles.quantity}>
                  <View style={styles.texts}>
                    <Text style={texts.body}>售后数量</Text>
                    <Text style={texts.note}>
                      {formatMessage(
                        {
                          id: 'trade.asApply.availableApplyQuantity',
                          defaultMessage: '当前最多可申请{availableApplyQuantity}件',
                        },
                        { availableApplyQuantity: line.availableApplyQuantity },
                      )}
                    </Text>
                  </View>
                  {line.availableApplyQuantity > 0 && (
                    <QuantityStepper
                      // Text that is being typed belongs to this type of request and maximum.
                      key={`${type} ${line.availableApplyQuantity}`}
                      value={line.reverseLineSaleNum}
                      max={line.availableApplyQuantity}
                      verb="申请"
                      unit="件"
                      isPrompt
                      onChange={quantity => setQuantity(keyOf(line), quantity)}
                    />
                  )}
                </View>
                {type === 'SALE_EXCHANGE' && (
                  <Exchange line={line} sku={line.derivativeSku} onChange={sku => setWantedSku(keyOf(line), sku)} />
                )}
              </View>
            ))}
          </View>
        }
        entries={type === 'CANCEL_AFTER_DELIVERY' ? reason : []}
        submitText={{ id: 'trade.asApply.submit', defaultMessage: '确定' }}
        disabled={requestedLines.some(({ reverseLineSaleNum }) => !reverseLineSaleNum)}
        onSubmit={submit}
      />
    </>
  )
}

type ExchangeProps = { line: ReverseSkuLine; sku?: SkuRecord; onChange: (sku: SkuRecord) => void }

/** Selects the SKU wanted in exchange. */
function Exchange({ line: { skuInfo = {} }, sku, onChange }: ExchangeProps) {
  const { formatMessage } = useIntl()
  const [isOpen, setOpen] = useState(false)
  return (
    <View style={styles.row}>
      <ChosenRow
        label={formatMessage({ id: 'trade.asApply.exchangeItem', defaultMessage: '换货商品' })}
        hint={formatMessage({ id: 'trade.asApply.pleaseSelect', defaultMessage: '请选择' })}
        text={sku?.attributes?.map(({ attrVal }) => attrVal).join(',')}
        onPress={() => setOpen(true)}
      />
      <ItemSkuModal
        visible={isOpen}
        item={{ itemId: skuInfo.item?.id, shopId: skuInfo.shopItem?.site?.id, mainImage: skuInfo.itemMainImage }}
        onClose={() => setOpen(false)}
        renderFooter={({ selectedSku }) => (
          <Button
            type="primary"
            rank="page"
            disabled={!selectedSku}
            style={styles.choose}
            onPress={() => {
              if (selectedSku) onChange(selectedSku)
              setOpen(false)
            }}
          >
            {formatMessage({ id: 'item.actionBar.exchangeGoods', defaultMessage: '换货商品' })}
          </Button>
        )}
      />
    </View>
  )
}

const ItemSkuModal = lazySheet(() => import('@/shared/goods/ItemSkuModal').then(part => part.ItemSkuModal))

const reason: Entry<Reason>[] = [
  { name: 'reverseReason', label: '问题描述', kind: 'lines', most: 500, rows: 4, missing: true },
  { name: 'files', label: '凭证', kind: 'pictures', as: 'files', most: 9, limit: 10, onError: onPictureError },
]

const styles = createStyle({
  lines: { gap: 8, marginBottom: 12 },
  line: { padding: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  quantity: { flexDirection: 'row', alignItems: 'center', marginTop: 12 },
  texts: { flex: 1 },
  // As wide as the card.
  row: { margin: -12, marginTop: 0 },
  choose: { flex: 1 },
})
