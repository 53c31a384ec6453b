import { openedState } from './links'

test.each([
  ['/', 'Home'],
  ['/index', 'Home'],
  ['/buyer/index', 'UserCenter'],
  ['/category', 'Category'],
])('the address %s opens the tab %s in a browser', (path, tab) => {
  expect(openedState(path)).toMatchObject({ routes: [{ name: 'Main', state: { routes: [{ name: tab }] } }] })
})
