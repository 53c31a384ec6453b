import { readdirSync } from 'node:fs'
import { transformFileSync } from '@babel/core'

/** These few are drawn as they are written. */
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

/** Where React's compiler gives up, it says nothing: each press in a cart, page of a list or letter in a form then draws all anew. */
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
