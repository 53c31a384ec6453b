import { act, render, renderHook, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { changeLanguage, FormattedMessage, formatMessage, type Translatable, useIntl, useTranslate } from './intl'
import { zhCn } from './messages/zhCn'

beforeEach(async () => {
  changeLanguage(zhCn)
  formatMessage({ id: 'common.days' })
  await zhCn.areas.common()
})

test.each([
  ['the catalogue takes precedence', { id: 'common.search.placeholder', defaultMessage: '请输入关键字' }, undefined, '请搜索'],
  ['the default message is the fallback', { id: 'user,contract.tabs.all', defaultMessage: '全部{n}' }, { n: 0 }, '全部0'],
  ['placeholders', { id: 'common.days' }, { day: 3 }, '3天'],
  ['a missing value', { id: 'common.days' }, { day: undefined }, '天'],
  ['no text at all', { id: 'common.unknown' }, undefined, 'common.unknown'],
])('%s', (_, descriptor, values, text) => expect(formatMessage(descriptor, values)).toBe(text))

test('a missing name from the backend does not break a page', () => {
  const nameless: { title: Translatable } = JSON.parse('{}')
  expect(renderHook(useTranslate).result.current(nameless.title)).toBeUndefined()
})

test('an area of the catalogue loads with the first of its texts, and replaces the default messages', async () => {
  render(<FormattedMessage id="trade.payResult.backToHome" hasColon />)
  expect(screen.getByText('trade.payResult.backToHome: ')).toBeTruthy()
  await act(() => import('./messages/trade'))
  expect(await screen.findByText('继续购物: ')).toBeTruthy()

  // Changing the language again starts with the texts of the first screen, and still ends with all of them.
  act(() => changeLanguage(zhCn))
  expect(await screen.findByText('继续购物: ')).toBeTruthy()
})

test.each([
  [true, '编辑'],
  [undefined, 'Edit'],
])('texts with a default message are only loaded for another language: %s, %s', async (isDefault, shown) => {
  const common = jest.fn(async () => ({ 'common.action.edit': 'Edit' }))
  changeLanguage({ ...zhCn, messages: {}, areas: { common }, isDefault })
  render(<FormattedMessage id="common.action.edit" defaultMessage="编辑" />)
  await act(async () => {})
  expect(screen.getByText(shown)).toBeTruthy()
  expect(common).toHaveBeenCalledTimes(isDefault ? 0 : 1)
})

test('a render function replaces the text element and the colon', () => {
  render(
    <FormattedMessage id="common.action.edit" hasColon>
      {text => <Text>[{text}]</Text>}
    </FormattedMessage>,
  )
  expect(screen.getByText('[编辑]')).toBeTruthy()
})

test.each([
  [{ price: 12345.6, isPrefix: false }, '12,345.60'],
  [{ price: '12345.6' }, '¥12,345.60'],
  [{ price: -3 }, '¥-3.00'],
  [{ price: '--', isPrefix: false }, '--'],
  [{ price: undefined, isPrefix: false }, ''],
])('the price of %j', (options, text) => {
  const { result } = renderHook(useIntl)
  expect(result.current.formatPriceNumber(options)).toBe(text)
})
