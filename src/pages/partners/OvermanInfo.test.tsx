import { fireEvent, screen } from '@testing-library/react-native'
import { openPage, press, settle } from '../../../test/openPage'

const type = (label: string, text: string) => fireEvent.changeText(screen.getAllByLabelText(label)[0]!, text)

test('a foreman whose session has expired continues editing after signing in', async () => {
  const mall = await openPage('OvermanInfo', { as: 'foreman' })
  await press('编辑')
  type('详细地址', '廊坊开发区')
  mall.force('b2b_partner_FrontForemanController/update', { status: 401 })
  await press('保存')
  await press('账号登录')
  type('账号/用户名/邮箱', '13800000004')
  type('密码', 'mall1234')
  await press('我已阅读并同意')
  await press('登录')
  await settle()
  expect(screen.getByLabelText('详细地址').props.value).toBe('廊坊开发区')
  await press('保存')
  expect(await screen.findByText('保存成功')).toBeTruthy()
})
