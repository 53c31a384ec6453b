import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { Text } from 'react-native'
import { Portal } from '@/kit/layers/Portal'
import { queryClient } from '@/shared/reading/queryClient'
import type { RegionAddress } from '@/vocabulary/addresses'
import { AddressCommonPicker } from './AddressCommonPicker'

type Query = { districtLevel: { value: number }; parentDistrict?: { id: { value: number } } }

/** Names by parent id. One of the cities has no subdivisions. */
const country: Record<string, string[]> = {
  '': ['河北', '安徽'],
  1: ['石家庄', '唐山'],
  2: ['合肥'],
  11: ['长安区'],
  111: ['青园街道'],
}
const mockAnswer = jest.fn(async (_name: string, { districtLevel, parentDistrict }: Query): Promise<unknown> => {
  const parent = parentDistrict?.id.value ?? ''
  const names = country[parent] ?? []
  return {
    data: names.map((districtName, index) => ({
      id: Number(`${parent}${index + 1}`),
      districtName,
      districtCode: districtName,
      districtAlias: districtName === '安徽' ? 'anhui' : 'h',
      level: districtLevel.value,
    })),
  }
})
jest.mock('@/core/operations', () => ({
  ...jest.requireActual('@/core/operations'),
  func: (...args: Parameters<typeof mockAnswer>) => mockAnswer(...args),
}))

afterEach(() => queryClient.clear())

const choose = async (...names: string[]) => {
  for (const name of names) fireEvent.press(await screen.findByRole('radio', { name }))
}

function open(props: Partial<Parameters<typeof AddressCommonPicker>[0]> = {}) {
  const handleOk = jest.fn()
  render(
    <Portal.Host>
      <AddressCommonPicker handleOk={handleOk} {...props}>
        <Text>地区</Text>
      </AddressCommonPicker>
    </Portal.Host>,
  )
  fireEvent.press(screen.getByText('地区'))
  return handleOk
}

test('closes with the region after the fourth level', async () => {
  const handleOk = open()
  await choose('河北', '石家庄', '长安区', '青园街道')
  expect(handleOk.mock.calls).toEqual([
    [expect.objectContaining({ province: '河北', city: '石家庄', region: '长安区', street: '青园街道', streetId: 1111 })],
  ])
})

test('a district without subdivisions completes the choice', async () => {
  const handleOk = open({ mustComplete: true })
  await choose('安徽', '合肥')
  await waitFor(() => expect(handleOk).toHaveBeenCalledWith(expect.objectContaining({ city: '合肥', region: '', regionId: '' })))
})

test('ignores an incomplete choice if `mustComplete` is set', async () => {
  const handleOk = open({ mustComplete: true, level: 3 })
  await choose('河北')
  await screen.findByRole('radio', { name: '唐山' })
  fireEvent.press(screen.getByLabelText('关闭'))
  expect(handleOk).not.toHaveBeenCalled()
})

test.each([
  ['fails', Promise.reject],
  ['returns nothing', Promise.resolve],
])('a level whose request %s can be retried', async (_, settle) => {
  open()
  await screen.findByRole('radio', { name: '安徽' })
  mockAnswer.mockImplementationOnce(() => settle.call(Promise, undefined))
  await choose('安徽')
  fireEvent.press(await screen.findByText('重新加载'))
  expect(await screen.findByText('合肥')).toBeTruthy()
})

test('the districts above the selected one can be selected', async () => {
  const handleOk = open({ level: 2, initAddress: { province: '河北', provinceId: 1, city: '唐山', cityId: 12 } })
  expect(await screen.findByRole('radio', { name: '唐山' })).toBeChecked()
  await choose('石家庄')
  expect(handleOk).toHaveBeenCalledWith(expect.objectContaining({ city: '石家庄' }))
})

test('the region shown in the picker can be chosen although another one has arrived meanwhile', async () => {
  const handleOk = jest.fn()
  const field = (initAddress: Partial<RegionAddress>) => (
    <Portal.Host>
      <AddressCommonPicker level={2} initAddress={initAddress} handleOk={handleOk}>
        <Text>地区</Text>
      </AddressCommonPicker>
    </Portal.Host>
  )
  const { rerender } = render(field({ province: '河北', provinceId: 1, city: '唐山', cityId: 12 }))
  fireEvent.press(screen.getByText('地区'))
  await screen.findByRole('radio', { name: '唐山' })
  rerender(field({ province: '安徽', provinceId: 2, city: '合肥', cityId: 21 }))
  await choose('唐山')
  expect(handleOk).toHaveBeenCalledWith(expect.objectContaining({ city: '唐山' }))
})
