import { fireEvent, render, screen } from '@testing-library/react-native'
import { Share } from 'react-native'
import { Header } from './Header'

test('an item is handed to another app with its name and address', () => {
  const share = jest.spyOn(Share, 'share').mockRejectedValue(new Error('dismissed'))
  const shared = { title: '雪山白通体抛釉砖', text: '', url: 'https://mall.test/items/2001/10001' }
  render(<Header onAnchor={() => {}} shared={shared} />)
  fireEvent.press(screen.getByLabelText('分享'))
  expect(share).toHaveBeenCalledWith({ title: shared.title, message: `${shared.title}\n${shared.url}` })
})
