import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { refresh } from '@/core/commonData'
import { NavigationService } from '@/core/navigation'
import { Portal } from '@/kit/layers/Portal'
import { ViewMoreModal } from './ViewMoreModal'

test.each([
  ['the icon of the messages', '消息'],
  ['a plain button', '首页'],
])('%s closes the sheet before its page opens', async (_, name) => {
  const steps: string[] = []
  Object.assign(NavigationService, { navigate: (target: string) => steps.push(target) })
  await act(() => refresh('user', { id: 1 }))
  render(
    <Portal.Host>
      <ViewMoreModal visible btns={['message', 'home']} onClose={() => steps.push('close')} />
    </Portal.Host>,
  )
  const [button] = [...screen.queryAllByLabelText(name), ...screen.queryAllByText(name)]
  if (button) fireEvent.press(button)
  expect(steps).toEqual(['close', name === '消息' ? 'MessageCenter' : 'Home'])
})
