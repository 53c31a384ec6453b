import type { renewDocument } from './renewDocument'

/** Simulates a page of a release, and returns its `renewDocument`. */
function openDocument(release: string) {
  document.head.innerHTML = `<script src="/${release}.js"></script>`
  let renew: typeof renewDocument = async () => 'offline'
  jest.isolateModules(() => {
    renew = jest.requireActual('./renewDocument.web').renewDocument
  })
  return renew
}

test('a release loads a page anew once, and once more when the browser has gone back to it from the next one', async () => {
  global.fetch = async () => ({ ok: true }) as Response
  // jsdom does not implement the reload itself.
  jest.spyOn(console, 'error').mockImplementation(() => {})
  expect(await openDocument('old')()).toBe('begun')
  expect(await openDocument('old')()).toBe('vain')
  openDocument('new')
  expect(await openDocument('old')()).toBe('begun')
})
