import { useState } from 'react'
import { fieldsOf, type Row } from '@/shared/cards/Card'
import { FieldRow } from '@/shared/cards/FieldRow'
import { ListInCard } from '@/shared/cards/ListInCard'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { column } from '@/shared/rules/terms'
import type { Gift, GiftSku } from './service'

/** Gifts with links to their details. */
export function GiftTable({ title, gifts }: { title?: string; gifts?: readonly Gift[] }) {
  const [sku, setSku] = useState<GiftSku>({})
  const [isOpen, setOpen] = useState(false)
  const show = ({ giveSkuBO = {} }: Gift) => {
    setSku(giveSkuBO)
    setOpen(true)
  }
  return (
    <>
      <ListInCard
        title={title}
        dataList={gifts}
        fields={[
          { ...column<Gift>('赠品名称', ({ giveSkuBO }) => giveSkuBO?.name), onPress: (_, gift) => show(gift) },
          ...columns,
        ]}
      />
      <CommonModal title="赠品" visible={isOpen} onClose={() => setOpen(false)}>
        {fieldsOf(rows, sku).map((field, index) => (
          <FieldRow key={index} {...field} />
        ))}
      </CommonModal>
    </>
  )
}

const columns = [
  column<Gift>('赠品单位', ({ giftUnit }) => giftUnit?.unitName),
  column<Gift>('赠送商品数量', ({ giveSkuCount }) => giveSkuCount),
]

const rows: Row<GiftSku>[] = [
  { label: '产品编码', value: ({ skuCode }) => skuCode },
  { label: '产品名称', value: ({ name }) => name },
  { label: '物料编码', value: ({ outerCode }) => outerCode },
  { label: '物料名称', value: ({ outerName }) => outerName },
  { label: '销售单位', value: ({ saleUnit }) => saleUnit?.unitName },
  { label: '销售计价单位', value: ({ salePrcUnit }) => salePrcUnit?.unitName },
]
