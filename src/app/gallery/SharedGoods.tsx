import { useState } from 'react'
import { CouponItem } from '@/shared/goods/CouponItem'
import { ExchangeInput } from '@/shared/goods/ExchangeInput'
import { GiftRow } from '@/shared/goods/GiftRow'
import { GoodsRow } from '@/shared/goods/GoodsRow'
import { ProductCard } from '@/shared/goods/ProductCard'
import { ProductHorizontal } from '@/shared/goods/ProductHorizontal'
import { QuantityStepper } from '@/shared/goods/QuantityStepper'
import { ShopTags } from '@/shared/goods/ShopTags'
import { SkuQuantity } from '@/shared/goods/SkuQuantity'
import { Skus } from '@/shared/goods/Skus'
import { picture } from './pictures'
import { Row, Section } from './Section'

const image = picture('瓷砖', '#9c8fb0')
const item = { id: 1, shopId: 1, name: '雪山白通体抛釉砖 800×800', mainImage: image, lowPrc: { value: 36.5 }, shopName: '城南店' }
const sizes = [{ attrKey: '规格', attributes: ['800×800', '600×600'].map(attrVal => ({ attrKey: '规格', attrVal })) }]

const units = [
  { id: 1, name: '片', factor: 1 },
  { id: 2, name: '箱', factor: 12 },
]

export function SharedGoods() {
  const [choice, setChoice] = useState({})
  const [quantity, setQuantity] = useState(5)
  const [unitId, setUnitId] = useState(1)
  return (
    <>
      <Section title="GoodsRow" use="购物车、订单、售后、评价里的一行商品。随行的赠品用 GiftRow。">
        <GoodsRow image={image} name={item.name} variant="米白；800×800" price={{ value: 1234.5 }} figures={['x24']} />
        <GiftRow isFirst isLast data={{ image, name: '瓷砖胶 20kg', quantity: 2 }} />
      </Section>
      <Section title="ProductCard" use="供人挑选的商品：两列用 ProductCard，一列用 ProductHorizontal。">
        <Row>
          <ProductCard item={item} />
        </Row>
        <ProductHorizontal item={item} imageSize={96} />
      </Section>
      <Section title="Skus" use="选规格。整个面板是 ItemSkuModal；还有别的要选，就用 SkuFrame 自己搭，加上 SkuQuantity。">
        <Skus
          skuAttributes={sizes}
          skus={sizes[0]?.attributes.map(value => ({ attributes: [value] })) ?? []}
          choice={choice}
          onChange={setChoice}
        />
        <SkuQuantity
          quantity={quantity}
          limits={{ step: 1, min: 5, max: 480 }}
          saleUnit={{ id: 1, unitName: '片' }}
          units={units}
          unit={units.find(({ id }) => id === unitId)}
          onQuantity={setQuantity}
          onUnit={setUnitId}
        />
      </Section>
      <Section title="QuantityStepper" use="订多少，总是销售单位的整数倍。">
        <QuantityStepper value={10} step={5} max={23} behindUnit="箱" />
      </Section>
      <Section title="CouponItem" use="一张优惠券。">
        <CouponItem data={{ status: 'NOTUSE', coupon: { couponName: '满2000减150' } }} />
      </Section>
      <Section title="ExchangeInput" use="兑换优惠券，或绑定礼品卡。">
        <ExchangeInput type="card" onExchange={() => {}} />
      </Section>
      <Section title="ShopTags" use="店铺是哪一类，放在店名前面。">
        <ShopTags shop={{ selfManagement: true }} />
      </Section>
    </>
  )
}
