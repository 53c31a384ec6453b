import { act, fireEvent, screen } from '@testing-library/react-native'
import { openPage, press, settle } from '../../../test/openPage'

test('a variant that is changed and changed back on a slow network ends as it was', async () => {
  const mall = await openPage('TabCart', { as: 'dealer' })
  let arrive = () => {}
  mall.force('domain_trade2b_UpdateCartLineSkuFlow', { until: new Promise<void>(resolve => (arrive = resolve)) })
  const variant = (name: RegExp) => screen.findByLabelText(name)
  const choose = async (shown: RegExp, size: string) => {
    fireEvent.press(await variant(shown))
    await settle()
    await press(size)
    await press('确定')
  }
  await choose(/^更换规格：800×800/, '600×600')
  await choose(/^更换规格：600×600/, '800×800')
  await act(async () => arrive())
  await settle()
  await variant(/^更换规格：800×800/)
})
