import { confirm } from '@/shared/dialogs/dialogs'
import { downloadAndOpen } from './downloadAndOpen'

jest.mock('@/shared/dialogs/dialogs', () => ({ confirm: jest.fn(async () => true) }))

const address = 'https://invoices.test/1.pdf'

test('opens a file blocked by CORS in a new window, after another press if the browser requires it', async () => {
  global.fetch = jest.fn().mockRejectedValue(new TypeError('Failed to fetch'))
  const page: Window = Object.assign(Object.create(null), { opener: window })
  const open = jest.spyOn(window, 'open').mockReturnValueOnce(page).mockReturnValue(null)

  await downloadAndOpen(address)
  expect(open.mock.calls).toEqual([[address, '_blank']])
  expect(page.opener).toBeNull()
  expect(confirm).not.toHaveBeenCalled()

  await downloadAndOpen(address)
  expect(confirm).toHaveBeenCalledWith('打开文件', '1.pdf', { okText: '打开' })
  expect(open).toHaveBeenCalledTimes(3)
})

test.each(['javascript:alert(1)//a.pdf', 'data:text/html,<script>alert(1)</script>'])('%s is not opened', async url => {
  global.fetch = jest.fn().mockRejectedValue(new TypeError('Failed to fetch'))
  const open = jest.spyOn(window, 'open').mockClear()
  await downloadAndOpen(url, '营业执照.pdf')
  expect(open).not.toHaveBeenCalled()
})
