import { screen } from '@testing-library/react-native'
import { openPage, press } from './openPage'

test('a deleted vehicle leaves the list', async () => {
  await openPage('CarList', { as: 'dealer' })
  expect(screen.getByText('解放 J6L 京A1002')).toBeTruthy()
  await press('删除', { beside: '解放 J6L 京A1002' })
  await press('确定')
  expect(screen.queryByText('解放 J6L 京A1002')).toBeNull()
})
