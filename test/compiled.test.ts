import { readdirSync } from 'node:fs'
import { transformFileSync } from '@babel/core'

/** Files that the compiler cannot handle. */
const others = [
  'src/kit/Modal.tsx',
  'src/kit/Spin.tsx',
  'src/kit/TileMap.tsx',
  'src/kit/VideoPlayer/VideoSurface.tsx',
  'src/pages/account/Login/SocialLogin.tsx',
  'src/pages/checkout/Cashier/Cashier.tsx',
  'src/pages/search/useSuggestions.ts',
  'src/shared/addresses/useCommonPosition.ts',
  'src/shared/goods/CouponItem.tsx',
  'src/shared/sharing/ShareModal.tsx',
]

/**
 * React's compiler silently skips code that it cannot handle. Such components re-render on every press in a cart or every
 * letter in a form.
 */
test('React compiles every component and hook', () => {
  const compiler = ['babel-plugin-react-compiler', { panicThreshold: 'all_errors' }]
  const parserOpts = { plugins: ['typescript' as const, 'jsx' as const] }
  const left = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter(file => /(\.tsx|\/use[A-Z]\w*(\.web)?\.ts)$/.test(file) && !file.includes('.test.'))
    .map(file => `src/${file}`)
    .filter(file => {
      try {
        transformFileSync(file, { babelrc: false, configFile: false, parserOpts, plugins: [compiler] })
        return false
      } catch {
        return true
      }
    })
  expect(left.sort()).toEqual(others)
}, 120_000)
