import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { refetch } from '@/core/commonData'
import { currentUser } from '@/core/session'
import { storage } from '@/platform/storage'
import { goTo, openPage, press } from '../../../test/openPage'
import { dropResponse } from '../../../test/visitMall'

test('does not store a language that the backend rejects', async () => {
  const mall = await openPage('AppSetting')
  await press('切换语言')
  await press('English')
  expect(await storage.get('language')).toBe('en-US')
  mall.force('change-language', { status: 400, message: '暂不支持' })
  await press('简体中文')
  expect(await storage.get('language')).toBe('en-US')
  await press('跟随系统')
  expect(await storage.get('language')).toBeNull()
})

test.each([
  // Without a toast, so it comes first: a toast stays visible until the next one, even in the next case.
  ['has a newer version', { answer: { id: 1, updatedVersion: '99.0.0' } }, '立即更新'],
  ['has none', { answer: null }, '当前已经是最新版本'],
  ['rejects the request', { status: 400 as const }, '检查新版本失败，请稍后重试'],
])('checks for updates when the backend %s', async (_, intervention, told) => {
  const mall = await openPage('AppSetting')
  await storage.set('appUpdateCancelVersion', '99.0.0')
  mall.force('cms2b_AnonymousQueryCmsVersionUpdateBOFunc', intervention)
  await press('版本更新')
  await waitFor(async () => expect(await storage.get('appUpdateCancelVersion')).toBe('99.0.0'))
  for (const text of ['立即更新', '当前已经是最新版本', '检查新版本失败，请稍后重试'])
    expect(!!screen.queryByText(text)).toBe(text === told)
})

test('a nickname has up to 25 letters, digits or Chinese characters, but not only digits', async () => {
  await openPage('UpdateName', { as: 'dealer' })
  const enter = async (name: string) => {
    fireEvent.changeText(screen.getByLabelText('昵称'), name)
    await press('确定')
  }
  for (const [name, complaint] of [
    ['', '昵称不能为空'],
    ['12345', '请勿填写纯数字'],
    ['张 三', '只能由 1-25 位的中文、英文组成'],
    ['a'.repeat(26), '只能由 1-25 位的中文、英文组成'],
  ] as const) {
    await enter(name)
    expect(screen.getByText(complaint)).toBeTruthy()
  }
  expect(currentUser()?.nickname).toBe('王建国')
  await enter('_')
  expect(currentUser()?.nickname).toBe('_')
})

test('a response from before a change does not bring the old nickname back', async () => {
  const mall = await openPage('UpdateName', { as: 'dealer' })
  let arrive = () => {}
  mall.force('current-user', { answer: currentUser(), until: new Promise<void>(resolve => (arrive = resolve)) })
  const late = refetch(['user'])
  fireEvent.changeText(screen.getByLabelText('昵称'), '城南建材')
  await press('确定')
  arrive()
  await act(() => late)
  expect(currentUser()?.nickname).toBe('城南建材')
})

test('a real name is stored only once, even if the response is lost', async () => {
  await openPage('CreateCertification', { as: 'customer' })
  fireEvent.changeText(screen.getByLabelText('真实姓名'), '李建国')
  fireEvent.changeText(screen.getByLabelText('身份证号码'), '110105198806182015')
  dropResponse('cbe_trade_CreateUserCertificateFlow')
  await press('确定')
  await screen.findByText('创建成功')
  await goTo('UserCertification')
  expect(screen.getAllByText('李建国')).toHaveLength(1)
})
