import { fireEvent, screen } from '@testing-library/react-native'
import { openPage, press, settle } from '../../../test/openPage'
import { getConvertValue } from './conversion'

const sheet = { id: 7, unitName: '张' }
const conversions = [
  { id: 1, currentUnit: sheet, numerator: 1, denominator: 1 },
  { id: 2, currentUnit: { id: 8, unitName: '箱' }, destUnit: sheet, numerator: 24, denominator: 1 },
]

test('three boxes are converted to 72 sheets, which the previous page reads once', async () => {
  const encode = (value: unknown) => encodeURIComponent(JSON.stringify(value))
  const params = { unitConvertListJson: encode(conversions), saleUnitJson: encode(sheet) }
  await openPage('Convert', { as: 'dealer', params })
  expect(screen.getByText('-- 张')).toBeTruthy()
  fireEvent.changeText(screen.getByPlaceholderText('请输入数量'), '3')
  await settle()
  expect(screen.getByText('72 张')).toBeTruthy()
  await press('确定')
  expect([getConvertValue(), getConvertValue()]).toEqual([72, undefined])
})
