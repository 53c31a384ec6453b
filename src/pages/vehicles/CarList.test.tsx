import { fireEvent, screen } from '@testing-library/react-native'
import { openPage, press } from '../../../test/openPage'
import { dropResponse } from '../../../test/visitMall'

const type = async (label: string, text: string) => fireEvent.changeText(await screen.findByLabelText(label), text)

test('creates, edits and deletes a vehicle', async () => {
  await openPage('CarList', { as: 'dealer' })
  await press('新建车辆')
  await type('车型', '东风')
  await press('保存车辆信息')
  expect(screen.getByText('请输入车辆类型')).toBeTruthy()
  await press('车辆类型：请选择车辆类型')
  await press('中型货车')
  for (const [label, text] of [
    ['车牌', '京B2001'],
    ['载重', '5'],
    ['长', '4.2'],
    ['宽', '2'],
    ['高', '1.9'],
  ] as const)
    await type(label, text)
  dropResponse('b2b_partner_DealerVehicleCreateFlow')
  await press('保存车辆信息')
  await screen.findByText('创建成功')

  await press('删除', { beside: '解放 J6L 京A1002' })
  await press('确定')
  await screen.findByText('解放 J6L 京A1003')
  expect(screen.queryByText('解放 J6L 京A1002')).toBeNull()

  await press('编辑', { beside: '解放 J6L 京A1001' })
  expect(screen.getByLabelText('司机').props.value).toBe('赵师傅')
  await type('司机', '')
  await type('载重', '1.5')
  await press('保存车辆信息')
  expect(screen.getByText('- 13900000001')).toBeTruthy()
  expect(screen.getByText('1.5吨')).toBeTruthy()

  // This vehicle has no driver.
  await press('编辑', { beside: '解放 J6L 京A1003' })
  await type('载重', '8')
  await press('保存车辆信息')
  expect(screen.getByText('8吨')).toBeTruthy()
})
