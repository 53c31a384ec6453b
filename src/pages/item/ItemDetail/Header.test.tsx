import { screen } from '@testing-library/react-native'
import { Share } from 'react-native'
import { openPage, press } from '../../../../test/openPage'

test('an item can be shared as a poster, or with its name and URL', async () => {
  const share = jest.spyOn(Share, 'share').mockRejectedValue(new Error('dismissed'))
  await openPage('ItemDetail', { as: 'dealer', params: { shopId: 2001, itemId: 10001 } })
  await press('分享')
  expect(screen.getByText('保存')).toBeTruthy()
  await press('其他应用')
  expect(share).toHaveBeenCalledWith(expect.objectContaining({ message: expect.stringMatching(/\/items\/2001\/10001$/) }))
})
