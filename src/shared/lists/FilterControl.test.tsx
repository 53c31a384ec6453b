import { render, screen } from '@testing-library/react-native'
import { FilterControl } from './FilterControl'

test('shows the label of the current value without opening the options', async () => {
  const options = async () => [{ value: 2001, label: '筑友建材自营店' }]
  render(<FilterControl field={{ key: 'shop', label: '所属店铺', kind: 'choice', options }} value={2001} onChange={() => {}} />)
  expect(await screen.findByLabelText('所属店铺：筑友建材自营店')).toBeTruthy()
})
