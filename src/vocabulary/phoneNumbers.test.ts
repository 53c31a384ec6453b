import { normalizeMobile } from './phoneNumbers'

test.each([
  ['138 0000 0001', '13800000001'],
  ['+86 138-0000-0001', '13800000001'],
  ['008613800000001', '13800000001'],
  ['１３８０００００００１', '13800000001'],
  ['138500000001', '138500000001'],
  ['861380000000', '861380000000'],
])('%s becomes %s', (text, mobile) => expect(normalizeMobile(text)).toBe(mobile))
