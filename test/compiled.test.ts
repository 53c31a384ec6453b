import { transformFileSync } from '@babel/core'

/** Where React's compiler gives up, it says nothing: each press in a cart, page of a list or letter in a form then draws all anew. */
test.each([
  'src/app/lazyPage.tsx',
  'src/kit/SwipeAction.tsx',
  'src/kit/Input/useTextEntry.ts',
  'src/pages/cart/CartBody.tsx',
  'src/pages/cart/ProductLine.tsx',
  'src/pages/cart/useCart.ts',
  'src/pages/afterSales/AsApply.tsx',
  'src/pages/checkout/PreOrder/PreOrder.tsx',
  'src/pages/contracts/ContractOrder.tsx',
  'src/pages/deliveries/DeliveryOrderCreate.tsx',
  'src/pages/deliveries/LinesStep.tsx',
  'src/pages/history/BrowseRecord.tsx',
  'src/shared/forms/EntryForm.tsx',
  'src/shared/lists/CommonFlatList.tsx',
  'src/shared/lists/PagedList.tsx',
  'src/shared/lists/usePagination.tsx',
  'src/shared/reading/useAction.ts',
  'src/shared/reading/useCommit.ts',
  'src/shared/reading/useRecord.ts',
  'src/shared/reading/useServerRender.ts',
])('React compiles %s', file => {
  const compiler = ['babel-plugin-react-compiler', { panicThreshold: 'all_errors' }]
  const parserOpts = { plugins: ['typescript' as const, 'jsx' as const] }
  expect(() => transformFileSync(file, { babelrc: false, configFile: false, parserOpts, plugins: [compiler] })).not.toThrow()
})
