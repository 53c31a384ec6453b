import { storage } from '@/platform/storage'
import {
  DEFAULT_ADDRESS,
  districtText,
  formatAdCode,
  getAddressFromStorage,
  getReceiveAddress,
  getReceiveLocation,
  saveAddressInStorage,
} from './addresses'

test('a region survives the way to its levels and back, and a missing level ends it', () => {
  expect(getReceiveAddress(getReceiveLocation(DEFAULT_ADDRESS, 4).districtList)).toEqual(DEFAULT_ADDRESS)
  expect(getReceiveLocation(DEFAULT_ADDRESS).districtList.map(({ id }) => id)).toEqual([110000, 110100, 110105])
  expect(getReceiveLocation({ ...DEFAULT_ADDRESS, cityId: '' }).districtList).toHaveLength(1)
  expect(getReceiveLocation(getReceiveAddress([]), 4)).toEqual({ districtList: [] })
  expect([formatAdCode('110105'), formatAdCode()]).toEqual([{ provinceId: '110000', cityId: '110100', regionId: '110105' }, {}])
})

test('a region reads from the province down, whatever is missing or out of order', () => {
  const levels = getReceiveLocation(DEFAULT_ADDRESS, 4).districtList
  expect(districtText(levels)).toBe('北京北京市朝阳区')
  expect(districtText([...levels].reverse(), '/', 4)).toBe('北京/北京市/朝阳区/建外街道')
  expect(districtText(levels.slice(1), ' ')).toBe('北京市 朝阳区')
  expect(districtText()).toBe('')
})

test('the chosen region is remembered, and anything unreadable counts as none', async () => {
  const chosen = { ...DEFAULT_ADDRESS, regionId: 110101, region: '东城区' }
  expect(await getAddressFromStorage()).toEqual(DEFAULT_ADDRESS)
  await saveAddressInStorage(chosen)
  await saveAddressInStorage(undefined)
  expect(await getAddressFromStorage()).toEqual(chosen)
  for (const text of ['{"province":"北京"}', 'not json']) {
    await storage.set('addressObj', text)
    expect(await getAddressFromStorage()).toEqual(DEFAULT_ADDRESS)
  }
})
