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

test('converts a region to levels and back, and stops at a missing level', () => {
  expect(getReceiveAddress(getReceiveLocation(DEFAULT_ADDRESS, 4).districtList)).toEqual(DEFAULT_ADDRESS)
  expect(getReceiveLocation(DEFAULT_ADDRESS).districtList.map(({ id }) => id)).toEqual([110000, 110100, 110105])
  expect(getReceiveLocation({ ...DEFAULT_ADDRESS, cityId: '' }).districtList).toHaveLength(1)
  expect(getReceiveLocation(getReceiveAddress([]), 4)).toEqual({ districtList: [] })
  expect([formatAdCode('110105'), formatAdCode()]).toEqual([{ provinceId: '110000', cityId: '110100', regionId: '110105' }, {}])
})

test('joins the levels in order, even if some are missing', () => {
  const levels = getReceiveLocation(DEFAULT_ADDRESS, 4).districtList
  expect(districtText(levels)).toBe('北京北京市朝阳区')
  expect(districtText([...levels].reverse(), '/', 4)).toBe('北京/北京市/朝阳区/建外街道')
  expect(districtText(levels.slice(1), ' ')).toBe('北京市 朝阳区')
  expect(districtText()).toBe('')
})

test('stores the chosen region, and ignores invalid data', async () => {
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
