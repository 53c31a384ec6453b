import type { reloadPage } from './reloadPage'

/** Simulates a page of a release, and returns its `reloadPage`. */
function openDocument(release: string) {
  document.head.innerHTML = `<script src="/${release}.js"></script>`
  let renew: typeof reloadPage = async () => 'offline'
  jest.isolateModules(() => {
    renew = jest.requireActual('./reloadPage.web').reloadPage
  })
  return renew
}

test('a page reloads once per release, and again if the browser returns to it from the next release', async () => {
  global.fetch = async () => ({ ok: true }) as Response
  // jsdom does not implement the reload itself.
  jest.spyOn(console, 'error').mockImplementation(() => {})
  expect(await openDocument('old')()).toBe('reloading')
  expect(await openDocument('old')()).toBe('failed')
  openDocument('new')
  expect(await openDocument('old')()).toBe('reloading')
})
