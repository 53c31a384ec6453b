import { act, fireEvent, screen } from '@testing-library/react-native'
import { clearEntries, commonData, refresh } from '@/core/commonData'
import { NavigationService } from '@/core/navigation'
import { DOUBLE_TAP } from '@/kit/quickTaps'
import { createMall } from '../../../backend/app'
import { goTo, openPage, press, settle } from '../../../test/openPage'
import { dropResponse } from '../../../test/visitMall'

const identity = 'partner2b_QueryUserIdentityFlow'

const pause = (time: number) => act(() => new Promise<void>(resolve => setTimeout(resolve, time)))

const enterAddress = async () => {
  for (const [label, text] of [
    ['收货人', '王建国'],
    ['手机号', '13800000002'],
    ['详细地址', '天府大道1号'],
  ] as const)
    fireEvent.changeText(await screen.findByLabelText(label), text)
  await press('保存')
}

test("offers no addresses until the buyer's role is known", async () => {
  const mall = await openPage('Home', { as: 'dealer' })
  mall.force(identity, { delay: 3000 })
  act(() => clearEntries(['userIdentity']))
  act(() => NavigationService.open('navigate', 'SelectAddress'))
  await pause(300)
  expect(commonData().role).toBeUndefined()
  expect(screen.queryAllByRole('radio')).toEqual([])

  await settle()
  expect(screen.getAllByRole('radio').length).toBeGreaterThan(0)
  expect(screen.queryByText('审核中')).toBeNull()
})

test('a buyer without a role can save and select an address', async () => {
  const mall = createMall()
  mall.force(identity, { answer: null, times: 9 })
  await openPage('CreateAddress', { as: 'customer', mall })
  await enterAddress()
  await goTo('SelectAddress')
  expect(screen.getByText(/天府大道1号/)).toBeTruthy()
})

test('does not create an address twice if the response is lost', async () => {
  await openPage('CreateAddress', { as: 'customer' })
  dropResponse('b2b_partner_MallAddressController/create')
  await enterAddress()
  await screen.findByText('创建成功')
  await goTo('AddressManage')
  expect(screen.getAllByText(/天府大道1号/)).toHaveLength(1)
})

test("fills in the place selected on the map, but never overwrites the user's text", async () => {
  const poi = (place: object) => JSON.stringify({ adcode: 310115, ...place })
  const written = () => screen.getByLabelText('详细地址').props.value
  await openPage('CreateAddress', { as: 'customer', params: { poi: poi({ address: '世纪大道1号', name: '东方大厦' }) } })
  expect(written()).toBe('世纪大道1号东方大厦')
  const choose = (place: object) => goTo('CreateAddress', { poi: poi(place) })
  await choose({ address: '国贸中心', name: '国贸中心' })
  expect(written()).toBe('国贸中心')
  fireEvent.changeText(screen.getByLabelText('详细地址'), '国贸中心3座')
  await choose({ name: '东方大厦' })
  expect(written()).toBe('国贸中心3座')
})

test("the device's position sets the region of a new address, but never replaces the user's choice", async () => {
  const arrive = async (adcode: number) => {
    await act(() => refresh('autoPosition', { addressComponent: { adcode } }))
    await settle()
  }
  await openPage('CreateAddress', { as: 'customer' })
  await arrive(310115)
  expect(screen.getByText(/浦东新区/)).toBeTruthy()

  act(() => clearEntries(['autoPosition']))
  await goTo('CreateAddress', undefined, 'replace')
  await press('所在地区：北京 北京市 朝阳区 建外街道')
  for (const name of ['朝阳区', '东城区', '关闭']) await press(name)
  await arrive(310115)
  expect(screen.getByText('北京 北京市 东城区')).toBeTruthy()
  // A place selected on the map does, even if it is near the device.
  await goTo('CreateAddress', { poi: JSON.stringify({ adcode: 310115 }) })
  expect(screen.getByText(/浦东新区/)).toBeTruthy()

  // Choosing the suggested region confirms it.
  act(() => clearEntries(['autoPosition']))
  await goTo('CreateAddress', undefined, 'replace')
  await press('所在地区：北京 北京市 朝阳区 建外街道')
  // Scrolls until the list renders the street.
  const list = screen.getAllByRole('radio')[0]!
  const size = { height: 5000 }
  fireEvent(list, 'contentSizeChange', 300, size.height)
  fireEvent.scroll(list, { nativeEvent: { contentOffset: { y: 0 }, contentSize: size, layoutMeasurement: size } })
  fireEvent.press(await screen.findByRole('radio', { name: '建外街道' }))
  await arrive(310115)
  expect(screen.getByText('北京 北京市 朝阳区 建外街道')).toBeTruthy()
})

test('a place selected on the map keeps its own region while the one of the position is still loading', async () => {
  const mall = await openPage('CreateAddress', { as: 'customer' })
  mall.force('district/page', { delay: 500 })
  await act(() => refresh('autoPosition', { addressComponent: { adcode: 310115 } }))
  // Meanwhile the user can fill in the form.
  expect(screen.queryByTestId('loading-overlay')).toBeNull()
  await goTo('CreateAddress', { poi: JSON.stringify({ adcode: 130102, address: '中山路5号' }) })
  expect(screen.getByText(/石家庄市/)).toBeTruthy()
})

test('a dealer who leaves during the check of the sales area is told that the address was not saved', async () => {
  const mall = await openPage('CreateAddress', { as: 'dealer' })
  mall.force('b2b_partner_MallAddressController/validate', { answer: { value: false }, delay: 1000 })
  await enterAddress()
  await goTo('About', undefined, 'replace')
  await screen.findByText(/未保存/)
  expect(screen.queryByText(/是否发起审核/)).toBeNull()
})

test.each([{ status: 503 as const }, { code: 'system.busy' }])(
  'after %j when loading the role, a dealer can retry and is asked about the sales area',
  async failure => {
    const mall = createMall()
    const recover = mall.force(identity, { ...failure, times: 99 })
    mall.force('b2b_partner_MallAddressController/validate', { answer: { value: false } })
    await openPage('SelectAddress', { as: 'dealer', mall })
    expect(screen.getByText('重新加载')).toBeTruthy()
    await goTo('CreateAddress')
    await enterAddress()
    expect(screen.getByText('账号信息加载失败，请稍后重试')).toBeTruthy()

    recover()
    // An earlier press would be ignored as part of a double tap.
    await pause(DOUBLE_TAP)
    await press('保存')
    expect(screen.getByText(/是否发起审核/)).toBeTruthy()
  },
)
