import * as appInfo from './appInfo'

test('a phone without the native module gets the fallbacks', async () => {
  expect(appInfo.getAppInfos()).toEqual({
    channelCode: '0000',
    channelValue: 'unknow',
    devId: '',
    appVersion: '',
    appVersionName: '',
    sn: '',
    netWorkQuality: undefined,
  })
  expect(appInfo.getPcode()).toBe('01020000')
  appInfo.setAppType('07', '导购app')
  expect(appInfo.getPcode()).toBe('07020000')
  expect(await appInfo.getDeviceId()).toBe('')
  await expect(appInfo.getSerialNumber()).rejects.toThrow('getSerialNumber not found')
})
