import {
  DETAIL_ADDRESS_REG,
  FLOAT_WITH_DECI,
  FLOAT_WITH_DECI_HAS_ZREO,
  ID_CARD_REG,
  MOBILE_NUMBER_REG,
  PASSWORD_REG,
  URL_REG,
  USER_NAME_REG,
} from './patterns'

test.each([
  ['a mobile number', MOBILE_NUMBER_REG, ['13800138000'], ['12800138000', '+8613800138000', '1380013800']],
  ['an amount', FLOAT_WITH_DECI, ['0.5', '12.34', '7'], ['0', '0.0', '0.00', '01', '1.', '1.234']],
  ['an amount or 0', FLOAT_WITH_DECI_HAS_ZREO, ['0', '0.01'], ['0.00', '00']],
  ['an identity number', ID_CARD_REG, ['11010519900307123x', '110105900307123'], ['110105199013071234', '110105199012001234']],
  ['a password', PASSWORD_REG, ['abc12-', 'a1￥￥￥￥'], ['abcdef1', 'ab1-', 'abc12 -']],
  ['a name', USER_NAME_REG, ['王芳', 'li_4', '阿里木·买买提', '王工（二期）', 'Li Wei'], ['王', '王 ', ' 芳', '王-芳']],
  ['an address line', DETAIL_ADDRESS_REG, ['\n\n', '路'.repeat(120)], ['', '路'.repeat(121)]],
  [
    'a web address',
    URL_REG,
    ['https://mall.test:81/a?b=%20#c', 'http://www.a1.cn'],
    ['/items/1', 'http://localhost/', 'ftp://a.cn'],
  ],
])('%s', (_, pattern, good, bad) => {
  expect(good.filter(text => !pattern.test(text))).toEqual([])
  expect(bad.filter(text => pattern.test(text))).toEqual([])
})
