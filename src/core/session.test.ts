import { act, waitFor } from '@testing-library/react-native'
import { storage } from '@/platform/storage'
import { goTo, openPage } from '../../test/openPage'
import { commonData, refresh } from './commonData'
import { NavigationService } from './navigation'
import { signedOut } from './session'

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
