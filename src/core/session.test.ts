import { act, waitFor } from '@testing-library/react-native'
import { otherTabs } from '@/platform/otherTabs'
import { storage } from '@/platform/storage'
import { goTo, openPage } from '../../test/openPage'
import { visitMall } from '../../test/visitMall'
import { commonData, refresh } from './commonData'
import { NavigationService } from './navigation'
import { followSession, signedOut, takeUp } from './session'

test('what was left in a closed client is not for the next buyer, but the page that he has opened is', async () => {
  const mall = await openPage('Search')
  await storage.setMultiple([
    ['buyer', '999'],
    ['orderHis', '["瓷砖"]'],
  ])
  await takeUp()
  await act(() => refresh('chosenAddress', { detailAddress: '陆家嘴' }))

  await visitMall('dealer', mall)
  await act(() => refresh(['user']))
  await waitFor(async () => expect(await storage.getKeys()).not.toContain('orderHis'))
  expect(commonData().chosenAddress).toBeUndefined()
  expect(await storage.get('chosenAddress')).toBeNull()
  expect(NavigationService.getCurrentNav()?.name).toBe('Search')
})

test('who signs out leaves nothing behind: neither pages, nor what they kept, nor his prices and addresses', async () => {
  await openPage('Orders', { as: 'dealer' })
  await goTo('CreateAddress')
  await waitFor(() => expect(commonData()).toMatchObject({ role: ['DEALER'], deliveryAddress: { id: expect.anything() } }))
  await act(() => refresh('chosenAddress', { id: 7 }))
  await storage.set('addressObj', '{"regionId":110105}')

  await act(async () => signedOut())
  expect(NavigationService.getCurrentNav()?.name).toBe('Home')
  expect(NavigationService.canGoBack()).toBe(false)
  await waitFor(() => expect(commonData()).toMatchObject({ user: {}, role: [], deliveryAddress: null }))
  expect(commonData().chosenAddress).toBeUndefined()
  expect(await storage.get('addressObj')).toBeNull()
})

test('what another tab says about the session is looked up, and not said again: two tabs would never end', async () => {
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
