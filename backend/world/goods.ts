import type { Role } from './accounts'
import type { Kind } from './drawings'
import { warehouses, warehousesFor } from './shops'

export type Attribute = { attrKey: string; attrVal: string }

export type Sku = {
  /** The client uses three ids for a SKU: that of the record, that of the SKU itself, and that of the SKU in the shop. */
  id: number
  skuId: number
  shopSkuId: number
  itemId: number
  attributes: Attribute[]
  /** List price per sale unit in cents. `priceOf` calculates what a buyer pays. */
  cents: number
  enabled: boolean
  image?: string
  /** Sale units in stock, by warehouse id. */
  stock: Record<number, number>
}

export type Unit = { id: number; unitName: string; unitStatus: 'ENABLED'; unitRemoval?: number }

/** Special conditions of an item. */
type Special = {
  /** Only available as a gift. */
  isGift?: boolean
  /** Priced per kilogram; `measures` contains the weight of one piece. */
  isWeighed?: boolean
  /** Can be ordered beyond the stock. */
  isOverSold?: boolean
  /** Must be ordered separately and paid in advance. */
  isAdvance?: boolean
  /** Presale: percentage of the deposit. The rest is due before shipping. */
  depositPercent?: number
  /** Warehouses that have the item in stock, but do not ship it. */
  keptIn?: number[]
  /** Each SKU has its own picture. */
  isPictured?: boolean
}

/** One item for each condition. */
const specials: Record<number, Special> = {
  10194: { isGift: true },
  10084: { isWeighed: true },
  10133: { isOverSold: true },
  10152: { isAdvance: true },
  10166: { depositPercent: 20 },
  10145: { keptIn: [801, 802] },
  10187: { isPictured: true },
}

export type Item = Special & {
  id: number
  name: string
  /** Distinguishes the items of a product line, e.g. by colour. */
  look: string
  advertise: string
  brand: string
  shopId: number
  /** Third-level category. */
  categoryId: number
  mainImage: string
  images: string[]
  saleUnit: Unit
  /** A larger or smaller unit for entering quantities: `numerator` ÷ `denominator` sale units. */
  pack?: { unit: Unit; numerator: number; denominator: number }
  minSaleQty: number
  minSaleStepQty: number
  skus: Sku[]
  /** In millimetres and kilograms. */
  measures: { length: number; width: number; height: number; weight: number }
  sold: number
  createdAt: number
  isFrozen: boolean
}

export type Category = { id: number; name: string; logo?: string; children: Category[] }
export type DeliveryWay = 'PS' | 'PS_BIG_CAR' | 'PS_SMALL_CAR' | 'SELF'
/** Prices by delivery method, the original price, and the factory price. */
export type PriceKind = DeliveryWay | 'ORIGINAL' | 'FACTORY'

/** A product line: name, drawing, sale unit, pack, list price in yuan, attributes with their values. */
type Line = [string, Kind, number, string, string, number, Record<string, string[]>]

const boards = { 厚度: ['9mm', '12mm', '15mm', '18mm'], 环保等级: ['E1级', 'E0级'] }
const buckets = { 容量: ['5L', '18L', '20L'], 光泽: ['哑光', '丝光'] }
const pipes = { 口径: ['DN20', 'DN25', 'DN50', 'DN110'] }
const wires = { 截面: ['1.5平方', '2.5平方', '4平方', '6平方'], 颜色: ['红', '蓝', '黄绿'] }

/** Ten departments with two aisles of two product lines each. Every line has five looks. */
const departments: { name: string; brands: string[]; shop: number; looks: string[]; aisles: Record<string, Line[]> }[] = [
  {
    name: '瓷砖石材',
    brands: ['澄岩', '筑友优选'],
    shop: 1,
    looks: ['雪山白', '云海灰', '暖沙棕', '曜石黑', '落日陶'],
    aisles: {
      客餐厅地砖: [
        ['通体抛釉砖', 'tile', 0, '片', '箱×12', 39.8, { 规格: ['600×600', '800×800', '750×1500'], 表面: ['亮光', '柔光'] }],
        ['木纹砖', 'tile', 1, '片', '箱×8', 28.5, { 规格: ['150×900', '200×1200'], 表面: ['平面', '凹凸面'] }],
      ],
      厨卫墙砖: [
        ['手工花砖', 'tile', 2, '片', '箱×24', 12.6, { 规格: ['200×200', '300×300'] }],
        ['玻璃马赛克', 'tile', 3, '张', '箱×20', 18.9, { 颗粒: ['小颗粒', '大颗粒'], 背胶: ['网背', '纸背'] }],
      ],
    },
  },
  {
    name: '板材基材',
    brands: ['森屿', '筑友优选'],
    shop: 2,
    looks: ['暖白', '浅灰', '原木', '黑胡桃', '红橡'],
    aisles: {
      木质板材: [
        ['多层实木板', 'board', 0, '张', '件×50', 118, boards],
        ['免漆生态板', 'board', 1, '张', '件×50', 136, boards],
      ],
      功能板材: [
        ['纸面石膏板', 'board', 2, '张', '件×60', 26.8, { 厚度: ['9.5mm', '12mm'], 类型: ['普通', '防潮', '耐火'] }],
        ['欧松板', 'board', 3, '张', '件×40', 142, boards],
      ],
    },
  },
  {
    name: '涂料油漆',
    brands: ['青漆坊', '虹木'],
    shop: 3,
    looks: ['竹炭净味', '儿童房', '抗碱', '耐擦洗', '全效'],
    aisles: {
      墙面涂料: [
        ['内墙乳胶漆', 'bucket', 0, '桶', '箱×4', 268, buckets],
        ['外墙弹性漆', 'bucket', 1, '桶', '箱×2', 396, buckets],
      ],
      专用涂料: [
        ['微水泥艺术漆', 'bucket', 2, '桶', '箱×2', 588, { 容量: ['5kg', '20kg'] }],
        ['水性木器漆', 'bucket', 3, '桶', '箱×4', 218, buckets],
      ],
    },
  },
  {
    name: '水泥辅料',
    brands: ['固石', '筑友优选'],
    shop: 1,
    looks: ['通用型', '早强型', '低碱型', '抗裂型', '高粘型'],
    aisles: {
      水泥砂浆: [
        ['硅酸盐水泥', 'sack', 0, '吨', '袋÷20', 468, { 标号: ['P.O 42.5', 'P.O 52.5'] }],
        ['预拌抹灰砂浆', 'sack', 1, '吨', '袋÷25', 356, { 强度: ['M5', 'M10', 'M15'] }],
      ],
      找平粘结: [
        ['内墙腻子粉', 'sack', 2, '袋', '托×60', 24.5, { 重量: ['15kg', '20kg'], 用途: ['找平', '罩面'] }],
        ['瓷砖胶', 'sack', 3, '袋', '托×60', 32.8, { 等级: ['C1', 'C2TE'] }],
      ],
    },
  },
  {
    name: '铝材型材',
    brands: ['锐铝', '恒型'],
    shop: 2,
    looks: ['瓷泳白', '砂银', '古铜', '曜黑', '玫瑰金'],
    aisles: {
      门窗型材: [
        ['断桥铝型材', 'profile', 0, '支', '捆×6', 186, { 系列: ['55系列', '60系列', '70系列'], 长度: ['4m', '6m'] }],
        ['工业铝型材', 'profile', 1, '支', '捆×10', 96, { 规格: ['3030', '4040', '4080'], 长度: ['3m', '6m'] }],
      ],
      吊顶隔墙: [
        ['轻钢龙骨', 'profile', 2, '支', '捆×12', 14.6, { 型号: ['C50', 'C75', 'C100'] }],
        ['收边角铝', 'profile', 3, '支', '捆×50', 8.9, { 规格: ['20×20', '30×30'] }],
      ],
    },
  },
  {
    name: '管材管件',
    brands: ['通渠', '筑友优选'],
    shop: 3,
    looks: ['家装', '工程', '加厚', '静音', '抗菌'],
    aisles: {
      管材: [
        ['PVC排水管', 'pipe', 0, '根', '捆×10', 22.4, pipes],
        ['PPR给水管', 'pipe', 1, '根', '捆×30', 15.8, pipes],
      ],
      管件阀门: [
        ['90°弯头', 'pipe', 2, '个', '箱×100', 3.2, pipes],
        ['黄铜球阀', 'pipe', 3, '个', '箱×40', 46.5, pipes],
      ],
    },
  },
  {
    name: '电线电缆',
    brands: ['恒导', '明线'],
    shop: 3,
    looks: ['阻燃', '低烟无卤', '国标', '耐火', '工程'],
    aisles: {
      家装电线: [
        ['单芯铜线', 'wire', 0, '卷', '箱×4', 189, wires],
        ['两芯护套线', 'wire', 1, '卷', '箱×2', 316, { 截面: ['1.5平方', '2.5平方'] }],
      ],
      弱电与动力: [
        ['六类网线', 'wire', 2, '箱', '托×36', 528, { 屏蔽: ['非屏蔽', '屏蔽'] }],
        ['铜芯电力电缆', 'wire', 3, '米', '盘×100', 68.6, { 截面: ['10平方', '16平方', '25平方'] }],
      ],
    },
  },
  {
    name: '防水保温',
    brands: ['御水', '筑友优选'],
    shop: 1,
    looks: ['家装', '屋面', '地下室', '厨卫', '彩钢瓦'],
    aisles: {
      防水: [
        ['自粘防水卷材', 'roll', 0, '卷', '托×25', 168, { 厚度: ['1.5mm', '2.0mm', '3.0mm'] }],
        ['丙纶布防水卷材', 'roll', 1, '卷', '托×30', 96, { 克重: ['300g', '400g'] }],
      ],
      保温隔音: [
        ['橡塑保温棉', 'roll', 1, '卷', '包×4', 125, { 厚度: ['10mm', '20mm', '30mm'] }],
        ['挤塑保温板', 'board', 2, '张', '包×10', 21.5, { 厚度: ['20mm', '30mm', '50mm'] }],
      ],
    },
  },
  {
    name: '门窗玻璃',
    brands: ['启户', '森屿'],
    shop: 2,
    looks: ['极简白', '现代灰', '原木色', '曜石黑', '陶土红'],
    aisles: {
      室内门: [
        ['实木复合门', 'opening', 0, '樘', '', 1280, { 开向: ['左开', '右开'], 尺寸: ['800×2000', '900×2100'] }],
        ['长虹玻璃门', 'opening', 1, '樘', '', 1680, { 开向: ['左开', '右开'] }],
      ],
      窗: [
        ['隔音推拉窗', 'opening', 2, '平方米', '', 498, { 玻璃: ['双层中空', '三层中空'] }],
        ['断桥平开窗', 'opening', 3, '平方米', '', 686, { 玻璃: ['双层中空', '三层中空', '夹胶'] }],
      ],
    },
  },
  {
    name: '五金卫浴',
    brands: ['匠扣', '沐泉'],
    shop: 3,
    looks: ['亮白', '不锈钢', '古铜', '枪黑', '玫瑰金'],
    aisles: {
      五金: [
        ['自攻螺丝', 'hardware', 0, '盒', '箱×50', 16.8, { 规格: ['M4×25', 'M4×35', 'M5×50'] }],
        ['智能门锁', 'hardware', 1, '套', '箱×6', 899, { 开锁: ['指纹', '指纹+人脸'] }],
      ],
      卫浴: [
        ['抽拉厨房龙头', 'hardware', 2, '个', '箱×12', 329, { 出水: ['单冷', '冷热'] }],
        ['恒温花洒', 'hardware', 3, '套', '箱×6', 1099, { 款式: ['圆顶喷', '方顶喷'] }],
      ],
    },
  },
]

const slogans = ['工厂直发，开票无忧', '源头好货，当日出库', '工程精选，品质如一', '环保达标，安心入户', '现货充足，量大从优']

export const createCategories = (): Category[] =>
  departments.map(({ name, aisles }, department) => ({
    id: 101 + department,
    name,
    children: Object.entries(aisles).map(([aisle, lines], position) => ({
      id: (101 + department) * 100 + position + 1,
      name: aisle,
      children: lines.map(([line, kind, form], index) => ({
        id: ((101 + department) * 100 + position + 1) * 100 + index + 1,
        name: line,
        logo: pictureOf(kind, (department + index * 3 + position) % 8, form),
        children: [],
      })),
    })),
  }))

/** The item that sells the paid membership. */
export const membershipItemId = 10900

export function createItems(now: number): Item[] {
  const goods = createGoods(now)
  const [model] = goods
  if (!model) return []
  const skus = createSkus(membershipItemId, 19900, { 有效期: ['一年'] }, 0)
  const picture = '/pictures/banner/renew.svg'
  const card: Item = {
    ...model,
    id: membershipItemId,
    name: '商城付费会员年卡',
    look: '',
    advertise: '全年24张运费券，每单返利2%',
    brand: '商城',
    categoryId: 0,
    mainImage: picture,
    images: [picture],
    saleUnit: { id: 70, unitName: '张', unitStatus: 'ENABLED' },
    pack: undefined,
    minSaleQty: 1,
    minSaleStepQty: 1,
    skus,
    sold: 0,
    createdAt: now - 400 * 86400000,
  }
  return [...goods, card]
}

function createGoods(now: number): Item[] {
  const units = new Map<string, Unit>()
  const unit = (unitName: string) => {
    const known = units.get(unitName) ?? { id: 71 + units.size, unitName, unitStatus: 'ENABLED', unitRemoval: 1 + units.size }
    units.set(unitName, known)
    return known
  }
  const lines = createCategories().flatMap((category, department) =>
    category.children.flatMap(aisle =>
      aisle.children.map((leaf, index) => ({
        category: leaf,
        line: departments[department]?.aisles[aisle.name]?.[index],
        department,
      })),
    ),
  )
  return lines.flatMap(({ category, line, department: position }, lineIndex) => {
    const department = departments[position]
    if (!department || !line) return []
    const [name, kind, form, unitName, pack, price, attributes] = line
    return department.looks.map((look, lookIndex): Item => {
      const number = lineIndex * 5 + lookIndex
      const id = 10001 + number
      const colour = lookIndex + (kind === 'bucket' || kind === 'wire' || kind === 'roll' ? 3 : 0)
      const [, packName, sign, amount] = /^(.+)([×÷])(\d+)$/.exec(pack) ?? []
      const isHeavy = kind === 'board'
      const [kilograms] = Object.values(attributes).flatMap(values => /^(\d+)kg$/.exec(values[0] ?? '')?.[1] ?? [])
      return {
        id,
        name: `${department.brands[number % 2]} ${look}${name}`,
        look,
        advertise: slogans[number % slogans.length] ?? '',
        brand: department.brands[number % 2] ?? '',
        shopId: 2000 + department.shop,
        categoryId: category.id,
        mainImage: pictureOf(kind, colour, form),
        images: [0, 1, 2].map(turn => pictureOf(kind, colour, form, turn)),
        saleUnit: unit(unitName),
        ...(packName && {
          pack: {
            unit: unit(packName),
            numerator: sign === '×' ? Number(amount) : 1,
            denominator: sign === '×' ? 1 : Number(amount),
          },
        }),
        minSaleQty: isHeavy ? 50 : 1 + (number % 4 === 3 ? 4 : 0),
        minSaleStepQty: isHeavy ? 10 : 1,
        skus: createSkus(id, Math.round(price * 100 * (1 + lookIndex * 0.06)), attributes, number).map((sku, index) => ({
          ...sku,
          image: specials[id]?.isPictured ? pictureOf(kind, colour + index, form) : undefined,
        })),
        measures: {
          length: 600 + (number % 5) * 300,
          width: 300 + (number % 4) * 150,
          height: 9 + (number % 6) * 3,
          weight: unitName === '吨' ? 1000 : Number(kilograms ?? 2 + (number % 9) * 3),
        },
        sold: (number * 137) % 4800,
        createdAt: now - ((number * 53) % 200) * 86400000,
        isFrozen: number === 157,
        ...specials[id],
      }
    })
  })
}

/** Combines all attributes, except for a few SKUs that are missing, disabled or sold out. */
function createSkus(itemId: number, cents: number, attributes: Record<string, string[]>, number: number): Sku[] {
  const combinations = Object.entries(attributes).reduce<Attribute[][]>(
    (rows, [attrKey, values]) => rows.flatMap(row => values.map(attrVal => [...row, { attrKey, attrVal }])),
    [[]],
  )
  const isSoldOut = number % 29 === 17
  return combinations
    .map((pairs, index): Sku => {
      const id = itemId * 100 + index + 1
      const hasStock = !isSoldOut && index !== 1
      return {
        id,
        skuId: id + 5000000,
        shopSkuId: id + 7000000,
        itemId,
        attributes: pairs,
        cents: Math.round(cents * (1 + index * 0.12)),
        enabled: !(index === 4 && number % 5 === 2),
        stock: Object.fromEntries(
          warehouses.map(({ storeHouseId }, place) => [
            storeHouseId,
            hasStock ? 60 + ((number * 71 + index * 37 + place * 911) % 2400) : 0,
          ]),
        ),
      }
    })
    .filter((_, index) => !(index === 3 && combinations.length > 4 && number % 3 === 0))
}

const pictureOf = (kind: Kind, colour: number, form: number, turn = 0) =>
  `/pictures/goods/${kind}-${colour % 8}-${form}-${turn}.webp`

// Prices, calculated in whole cents

const roleShares: Partial<Record<Role, number>> = { DEALER: 82, BIG_CONSUMER: 78, BIG_CONSUMER_X: 76, FOREMAN: 95 }
const priceShares: Record<PriceKind, number> = { PS: 100, PS_BIG_CAR: 94, PS_SMALL_CAR: 97, SELF: 91, ORIGINAL: 118, FACTORY: 85 }

/** Price per sale unit in yuan for this type of buyer. Includes delivery to distant provinces. */
export function priceOf(sku: Sku, role?: Role, kind: PriceKind = 'PS', provinceId = 110000) {
  const distance = warehousesFor(provinceId)[0]?.storeHouseId === 801 ? 100 : 103
  return Math.round((sku.cents * ((role && roleShares[role]) ?? 100) * priceShares[kind] * distance) / 1000000) / 100
}

/** The default delivery method for this type of buyer, used for prices in lists. */
export const defaultDeliveryWay = (role?: Role): DeliveryWay =>
  role && ['DEALER', 'BIG_CONSUMER', 'BIG_CONSUMER_X'].includes(role) ? 'PS_BIG_CAR' : 'PS'

/** Available quantity in a warehouse; -1 if it has stock but does not ship it. */
export const saleStockOf = ({ isFrozen, keptIn = [] }: Item, sku: Sku, storeHouseId: number) =>
  keptIn.includes(storeHouseId) ? -1 : isFrozen ? 0 : Math.max(sku.stock[storeHouseId] ?? 0, 0)

export const stockOf = (item: Item, sku: Sku, provinceId?: number) =>
  warehousesFor(provinceId).reduce((sum, { storeHouseId }) => sum + Math.max(saleStockOf(item, sku, storeHouseId), 0), 0)
