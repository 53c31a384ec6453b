import { getAppInfos, getDeviceId, getPcode, getSerialNumber, setAppType } from './appInfo'

test('without the native module, every value has a default', async () => {
  expect(getAppInfos()).toMatchObject({ channelCode: '0000', channelValue: 'unknow', devId: '', appVersion: '', sn: '' })
  expect(await getDeviceId()).toBe('')
  await expect(getSerialNumber()).rejects.toThrow('getSerialNumber not found')
  expect(getPcode()).toBe('01020000')
  setAppType('07', '工长app')
  expect(getPcode()).toBe('07020000')
})
