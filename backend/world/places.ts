import { districtChain } from './districts'

type Row = [name: string, districtId: number, street: string, longitude: number, latitude: number]

/** Places in the cities that the mall delivers to. */
const rows: Row[] = [
  ['国贸中心', 110105, '建国门外大街1号', 116.4587, 39.9099],
  ['现代城', 110105, '建国路88号', 116.4766, 39.9078],
  ['华贸写字楼', 110105, '建国路79号', 116.4789, 39.9098],
  ['朝阳公园南门', 110105, '朝阳公园南路1号', 116.4769, 39.9332],
  ['四惠建材城', 110105, '四惠东路3号', 116.4954, 39.9082],
  ['天安门广场', 110101, '东长安街', 116.3975, 39.9037],
  ['王府井步行街', 110101, '王府井大街', 116.4109, 39.9126],
  ['中关村广场', 110108, '中关村大街15号', 116.3141, 39.9816],
  ['五道口购物中心', 110108, '成府路28号', 116.3377, 39.9926],
  ['花乡建材市场', 110106, '花乡羊坊村88号', 116.3212, 39.8251],
  ['丽泽商务区', 110106, '丽泽路16号', 116.3199, 39.8659],
  ['通州运河商务区', 110112, '新华东街11号', 116.6752, 39.9106],
  ['张家湾工业园', 110112, '张家湾镇光华路6号', 116.7169, 39.8521],
  ['大兴黄村物流园', 110115, '黄村镇兴华大街2号', 116.3386, 39.7287],
  ['天津站', 120102, '新纬路1号', 117.2097, 39.1356],
  ['滨江道步行街', 120101, '滨江道', 117.1937, 39.1187],
  ['石家庄站', 130104, '中华南大街', 114.4834, 38.0106],
  ['北国商城', 130102, '中山东路188号', 114.5149, 38.0438],
  ['长安建材大街', 130102, '建材大街8号', 114.5391, 38.0601],
  ['陆家嘴中心', 310115, '世纪大道8号', 121.5012, 31.2355],
  ['世纪大道地铁站', 310115, '世纪大道1000号', 121.5271, 31.2287],
  ['人民广场', 310101, '人民大道120号', 121.4752, 31.2304],
  ['安亭老街', 310114, '安亭镇昌吉路200号', 121.1601, 31.2951],
  ['西湖银泰', 330102, '延安路98号', 120.1636, 30.2437],
  ['钱江新城', 330102, '富春路701号', 120.2119, 30.2445],
  ['新街口', 320104, '中山南路1号', 118.7842, 32.0413],
  ['珠江新城', 440106, '华夏路10号', 113.3214, 23.1193],
  ['黄埔云埔工业区', 440112, '东鹏大道12号', 113.5311, 23.1637],
  ['天府广场', 510104, '人民南路一段', 104.0658, 30.6574],
  ['钟楼', 610102, '西大街1号', 108.9423, 34.261],
]

export const places = rows.map(([name, districtId, street, longitude, latitude], index) => {
  const [province, city, district] = districtChain(districtId).map(({ districtName }) => districtName)
  const parts = { province, city, district }
  return { id: `P${1001 + index}`, name, address: `${district}${street}`, longitude, latitude, adcode: districtId, ...parts }
})

type Point = { longitude: number; latitude: number }

/** The nearest places, closest first. The approximation is good enough for short distances. */
export function placesNear({ longitude, latitude }: Point) {
  const distance = (place: Point) =>
    Math.hypot((place.longitude - longitude) * Math.cos((latitude * Math.PI) / 180), place.latitude - latitude)
  return places.toSorted((a, b) => distance(a) - distance(b)).slice(0, 10)
}
