import { refJson } from './refJson'

jest.mock('@/platform/uuid', () => ({ uuid: () => jest.requireActual('node:crypto').randomUUID() }))

const id = '@id:0f8fad5b-d9cb-469f-a165-70867728950e'

test.each([
  ['after its object', `{"a":{"@id":"${id}","price":7},"b":"${id}"}`],
  ['before its object', `{"b":"${id}","a":{"@id":"${id}","price":7}}`],
])('a reference %s returns the same object', (_, json) => {
  const { a, b } = refJson.parse<{ a: object; b: object }>(json)
  expect(a).toEqual({ price: 7 })
  expect(b).toBe(a)
})

test('a reference to a missing object throws, text that looks like a reference does not', () => {
  expect(() => refJson.parse(`["${id}"]`)).toThrow(`Can not find object for refId: ${id}`)
  expect(refJson.parse('{"remark":"@id: on the door"}')).toEqual({ remark: '@id: on the door' })
})

test('serialized data can be parsed again, including shared and circular objects', () => {
  const child = { name: 'x' }
  const parent: Record<string, unknown> = { first: child, list: [child] }
  parent.self = parent
  parent.list = [child, parent]
  const read = refJson.parse<{ first: object; list: object[]; self: object }>(refJson.stringify(parent))
  expect(read.first).toEqual(child)
  expect(read.list[0]).toBe(read.first)
  expect(read.self).toBe(read)
})
