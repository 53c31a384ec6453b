import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Linking, NativeModules, Text } from 'react-native'
import { initCommonData, refresh } from '@/core/commonData'
import type { VersionNotice } from '@/core/commonDataItems'
import { storage } from '@/platform/storage'
import { UpdateDialog } from './UpdateDialog'

jest.mock('@/core/appInfo', () => ({ getAppVersionName: () => '2.3.0' }))

async function announce(notice: VersionNotice) {
  await act(() => refresh('appUpdate', notice))
}

beforeEach(async () => {
  await storage.clearStorage()
  initCommonData([])
  render(
    <UpdateDialog>
      <Text>首页</Text>
    </UpdateDialog>,
  )
})

test.each<[string, VersionNotice, 'none' | 'optional' | 'forced']>([
  ['a newer version', { id: 1, updatedVersion: '2.4.0' }, 'optional'],
  ['the running version itself', { id: 1, updatedVersion: '2.3.0' }, 'optional'],
  ['an older version', { id: 1, updatedVersion: '2.2.9' }, 'none'],
  ['no id', { updatedVersion: '2.4.0' }, 'none'],
  ['no notice', {}, 'none'],
  ['an invalid version', { id: 1, updatedVersion: '最新' }, 'none'],
  ['a forced update, even without id', { updatedVersion: '2.4.0', forceUpdatedVersion: '2.3.5' }, 'forced'],
  ['an update forced for older versions', { id: 1, updatedVersion: '2.4.0', forceUpdatedVersion: '2.2.0' }, 'optional'],
  ['a notice that may not be dismissed', { id: 1, updatedVersion: '2.4.0', forcedUpdate: true }, 'forced'],
])('%s', async (_, notice, expected) => {
  await announce(notice)
  expect(screen.getByText('首页')).toBeTruthy()
  expect(!!screen.queryByText('立即更新')).toBe(expected !== 'none')
  expect(!!screen.queryByText('以后再说')).toBe(expected === 'optional')
})

test('a dismissed version stays dismissed, the next one is offered', async () => {
  await announce({ id: 1, updatedVersion: '2.4.0' })
  await act(async () => fireEvent.press(screen.getByText('以后再说')))
  await act(() => new Promise(resolve => setTimeout(resolve, 300)))
  expect(screen.queryByText('立即更新')).toBeNull()
  await announce({ id: 1, updatedVersion: '2.4.0' })
  expect(screen.queryByText('立即更新')).toBeNull()
  await announce({ id: 2, updatedVersion: '2.4.1' })
  expect(screen.getByText('立即更新')).toBeTruthy()
})

test('the update comes from the store page, or is installed by the phone', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true)
  const gotAppUpdatePager = jest.fn()
  NativeModules.VexaAppUpdateModule = { gotAppUpdatePager }
  await announce({
    id: 1,
    updatedVersion: '2.4.0',
    officialLink: 'https://store.test',
    downloadLink: 'https://cdn.test/mall.apk',
  })
  fireEvent.press(screen.getByText('立即更新'))
  expect(openURL).toHaveBeenCalledWith('https://store.test')
  expect(gotAppUpdatePager).not.toHaveBeenCalled()
  await announce({ id: 1, updatedVersion: '2.4.0', downloadLink: 'https://cdn.test/mall.apk' })
  fireEvent.press(screen.getByText('立即更新'))
  expect(gotAppUpdatePager.mock.calls[0]?.[1]).toBe('https://cdn.test/mall.apk')
})
