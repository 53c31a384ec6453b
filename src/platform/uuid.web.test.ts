import { uuid } from './uuid'

test('uuids have the format of version 4 and are unique', () => {
  const ids = Array.from({ length: 50 }, uuid)
  for (const id of ids) expect(id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/)
  expect(new Set(ids).size).toBe(50)
})
