import { act, waitFor } from '@testing-library/react-native'
import { otherTabs } from '@/platform/otherTabs'
import { storage } from '@/platform/storage'
import { goTo, openPage } from '../../test/openPage'
import { visitMall } from '../../test/visitMall'
import { commonData, refresh } from './commonData'
import { NavigationService } from './navigation'
import { clearSession, followSession, restoreSession } from './session'

test('data from before a restart is removed for another user, who keeps the page that was opened', async () => {
  const mall = await openPage('Search')
  await storage.setMultiple([
    ['buyer', '999'],
    ['orderHis', '["瓷砖"]'],
  ])
  await restoreSession()
  await act(() => refresh('chosenAddress', { detailAddress: '陆家嘴' }))

  await visitMall('dealer', mall)
  await act(() => refresh(['user']))
  await waitFor(async () => expect(await storage.getKeys()).not.toContain('orderHis'))
  expect(commonData().chosenAddress).toBeUndefined()
  expect(await storage.get('chosenAddress')).toBeNull()
  expect(NavigationService.getCurrentNav()?.name).toBe('Search')
})

test("signing out removes the pages, their data, and the user's prices and addresses", async () => {
  await openPage('Orders', { as: 'dealer' })
  await goTo('CreateAddress')
  await waitFor(() => expect(commonData()).toMatchObject({ role: ['DEALER'], deliveryAddress: { id: expect.anything() } }))
  await act(() => refresh('chosenAddress', { id: 7 }))
  await storage.set('addressObj', '{"regionId":110105}')

  await act(async () => clearSession())
  expect(NavigationService.getCurrentNav()?.name).toBe('Home')
  expect(NavigationService.canGoBack()).toBe(false)
  await waitFor(() => expect(commonData()).toMatchObject({ user: {}, role: [], deliveryAddress: null }))
  expect(commonData().chosenAddress).toBeUndefined()
  expect(await storage.get('addressObj')).toBeNull()
})

test('a guest who has gone back before a response requires him to sign in stays where he is', async () => {
  const mall = await openPage('About')
  let respond = () => {}
  mall.force('b2b_partner_MallAddressController/paging', { until: new Promise<void>(resolve => (respond = resolve)) })
  act(() => NavigationService.navigate('AddressManage'))
  await act(() => new Promise<void>(resolve => setTimeout(resolve, 300)))
  act(() => NavigationService.goBack())
  await act(async () => respond())
  await act(() => new Promise<void>(resolve => setTimeout(resolve, 300)))
  expect(NavigationService.getCurrentNav()?.name).toBe('About')
})

test('a change of the session in another tab is checked with the backend, but not reported back', async () => {
  const listen = jest.spyOn(otherTabs, 'listen')
  followSession()
  const mall = await openPage('Orders', { as: 'dealer' })
  const tell = jest.spyOn(otherTabs, 'tell')

  await visitMall(undefined, mall)
  await act(async () => listen.mock.calls[0]?.[0](null))
  await waitFor(() => expect(commonData().user).toEqual({}))
  expect(tell).not.toHaveBeenCalled()

  // Changes that this tab has found itself are sent to the others.
  await visitMall('dealer', mall)
  await act(() => refresh(['user']))
  expect(tell).toHaveBeenCalledWith(commonData().user?.id)
})
