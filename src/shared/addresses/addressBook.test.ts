import { commonData, initCommonData, refresh } from '@/core/commonData'
import { initRequestConfig } from '@/core/request'
import { createRequestConfig } from '@/core/requestSetup'
import { queryClient } from '@/shared/reading/queryClient'
import { DEFAULT_ADDRESS, getReceiveAddress } from '@/vocabulary/addresses'
import { createMall } from '../../../backend/app'
import * as book from './addressBook'
import { addressSynced, deliveryAddressItem, setDeliveryAddress } from './deliveryPlace'

global.fetch = createMall().visit('dealer') as typeof fetch
initRequestConfig(createRequestConfig({ url: 'http://mall.test' }))

const person = { personName: '王建国', personPhone: '13800000002' }
const selected = () => commonData().deliveryAddress

async function entry(position: number) {
  const address = (await book.getAddressList())[position]
  if (!address) throw new Error(`No address at ${position}`)
  return address
}

test('the delivery address follows changes in the address book, and the default replaces a deleted one', async () => {
  initCommonData([deliveryAddressItem])
  await refresh(['deliveryAddress'])
  const first = selected()
  expect(first?.isDefault).toBe(true)
  const address = await entry(1)
  await setDeliveryAddress(address)
  const invalidate = jest.spyOn(queryClient, 'invalidateQueries')
  const settled = () => new Promise(done => setTimeout(done, 1))
  await settled()
  invalidate.mockClear()

  const form = { ...person, detailAddress: '天府大道1号', districtList: getReceiveAddress(address.districtList) }
  await book.updateAddress(address.id, form)
  await settled()
  expect(invalidate).not.toHaveBeenCalled()
  await book.updateAddress(address.id, { ...form, districtList: DEFAULT_ADDRESS })
  expect(book.addressText(selected() ?? address)).toBe('北京北京市朝阳区天府大道1号')
  await settled()
  expect(invalidate).toHaveBeenCalledTimes(1)

  await book.deleteAddress((await entry(2)).id)
  expect(selected()?.id).toBe(address.id)
  await book.deleteAddress(address.id)
  expect(selected()).toEqual(first)
})

test('sends a region level by level, down to the first missing one', async () => {
  const county = { ...DEFAULT_ADDRESS, street: '', streetId: '', streetCode: '' }
  await book.createAddress({ ...person, detailAddress: '无街道', districtList: county })
  await book.createAddress({ ...person, detailAddress: '有街道', districtList: DEFAULT_ADDRESS })
  const [, withoutStreet, withStreet] = await book.getAddressList()
  expect(withoutStreet?.districtList?.map(({ districtName }) => districtName)).toEqual(['北京', '北京市', '朝阳区'])
  expect(withStreet?.districtList).toHaveLength(4)
})

test('an address book that arrives late does not undo a change of the delivery address', async () => {
  initCommonData([deliveryAddressItem])
  const next = await entry(1)
  const ask = global.fetch
  let arrive = () => {}
  const isAnswered = new Promise<void>(resolve => {
    global.fetch = async (...request) => {
      global.fetch = ask
      const answer = await ask(...request)
      resolve()
      await new Promise<void>(deliver => {
        arrive = deliver
      })
      return answer
    }
  })
  const late = refresh(['deliveryAddress'])
  await isAnswered
  await book.updateDefaultAddress(next)
  arrive()
  await late
  expect(selected()?.id).toBe(next.id)
})

test('quick changes of the delivery address reach the backend in order, even if a request fails', async () => {
  const [first, last] = [await entry(1), await entry(0)]
  const ask = global.fetch
  const sent: number[] = []
  let answer = () => {}
  global.fetch = async (...request) => {
    const { addressId } = JSON.parse(String(request[1]?.body))[0]
    if (addressId) sent.push(addressId)
    if (addressId && sent.length === 2) throw new TypeError('Failed to fetch')
    if (addressId && sent.length === 1) await new Promise<void>(resolve => (answer = resolve))
    return ask(...request)
  }
  await setDeliveryAddress(first)
  await setDeliveryAddress(last)
  const synced = addressSynced()
  await new Promise(resolve => setTimeout(resolve))
  expect(sent).toEqual([first.id])
  answer()
  await synced
  // The second address has failed once.
  expect(sent).toEqual([first.id, last.id, last.id])
  global.fetch = ask
})
