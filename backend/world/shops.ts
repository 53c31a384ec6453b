import { districtChain } from './districts'

const places = [
  {
    id: 2001,
    siteName: '筑友建材自营店',
    selfManagement: true,
    districtId: 110105,
    siteAddress: '建国路99号',
    hours: '每天 8:00–20:00',
    shopDscp: '瓷砖、水泥、防水材料源头直供，自有仓储，24小时内发货。',
    siteLongitude: 116.4774,
    siteLatitude: 39.9087,
  },
  {
    id: 2002,
    siteName: '森屿板材门窗馆',
    selfManagement: false,
    districtId: 110112,
    siteAddress: '张家湾工业园6号',
    hours: '周一至周六 8:30–18:00',
    shopDscp: '板材、型材、门窗一站配齐，支持按图定制与工地配送。',
    siteLongitude: 116.7186,
    siteLatitude: 39.8507,
  },
  {
    id: 2003,
    siteName: '青漆坊涂料水电馆',
    selfManagement: false,
    districtId: 110106,
    siteAddress: '花乡建材市场B座',
    hours: '每天 9:00–18:30',
    shopDscp: '涂料、管材、电线与五金卫浴，专业师傅在线选型。',
    siteLongitude: 116.3206,
    siteLatitude: 39.8243,
  },
]

export type Shop = ReturnType<typeof createShops>[number]

export const createShops = () =>
  places.map(({ districtId, hours, ...place }) => {
    const districtList = districtChain(districtId)
    const phone = `010-8888${place.id}`
    return {
      ...place,
      shopName: place.siteName,
      shopLogo: `/pictures/shop/${place.id}.svg`,
      shopType: 'B2B',
      commerceType: 'GENERAL_COMMERCE',
      /** The company that owns the shop. */
      entityId: 6000 + place.id,
      phone,
      mallContactWay: `${phone}（${hours}）`,
      districtList,
      fullAddress:
        districtList
          .slice(1)
          .map(({ districtName }) => districtName)
          .join('') + place.siteAddress,
    }
  })

/** Each warehouse serves provinces by the first two digits of their codes. The last one serves all others. */
export const warehouses = [
  {
    storeHouseId: 801,
    saleStockName: '北京大兴仓',
    districtId: 110115,
    detailAddress: '黄村镇物流园1号库',
    serves: [11, 12, 13, 14, 15, 21, 22, 23],
  },
  {
    storeHouseId: 802,
    saleStockName: '石家庄中转仓',
    districtId: 130102,
    detailAddress: '建材大街8号',
    serves: [11, 13, 14, 41, 37, 61],
  },
  {
    storeHouseId: 803,
    saleStockName: '上海嘉定仓',
    districtId: 310114,
    detailAddress: '安亭镇园大路300号',
    serves: [31, 32, 33, 34, 35, 36, 37],
  },
  { storeHouseId: 804, saleStockName: '广州黄埔仓', districtId: 440112, detailAddress: '云埔工业区东鹏大道12号', serves: [] },
]

export function warehousesFor(provinceId = 110000) {
  const serving = warehouses.filter(({ serves }) => serves.includes(Math.floor(provinceId / 10000)))
  return serving.length ? serving : warehouses.slice(-1)
}
