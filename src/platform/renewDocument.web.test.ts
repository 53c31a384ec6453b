import type { renewDocument } from './renewDocument'

/** A document of this release; gives what it does when it misses a file. */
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
  // The reload itself, which is not played here.
  jest.spyOn(console, 'error').mockImplementation(() => {})
  expect(await openDocument('old')()).toBe('begun')
  expect(await openDocument('old')()).toBe('vain')
  openDocument('new')
  expect(await openDocument('old')()).toBe('begun')
})
