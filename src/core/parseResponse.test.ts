import { readdirSync, readFileSync } from 'node:fs'
import { type Node, parseSync, traverse } from '@babel/core'
import { parseResponse, serializeBody } from './parseResponse'

test.each([
  ['null values and null rows are removed', '{"a":null,"rows":[null,{"id":1},null]}', { rows: [{ id: 1 }] }],
  [
    'numbers that were sent as strings',
    '{"id":"7","lowPrc":{"value":"3.50"},"tradeQty":"12","createdAt":"1700000000000"}',
    { id: 7, lowPrc: { value: 3.5 }, tradeQty: 12, createdAt: 1_700_000_000_000 },
  ],
  [
    'other strings stay strings, and so does an id that is too long for a number',
    '{"tradeOrderCode":"20260101","phone":"13800000002","bankAccount":"6222","account":"1","id":"90071992547409931"}',
    { tradeOrderCode: '20260101', phone: '13800000002', bankAccount: '6222', account: '1', id: '90071992547409931' },
  ],
  [
    'references to an object, also as a row',
    '{"lowPrc":{"@id":"@id:1","value":"3"},"salePrc":"@id:1","rows":[null,"@id:1"]}',
    { lowPrc: { value: 3 }, salePrc: { value: 3 }, rows: [{ value: 3 }] },
  ],
  ['no JSON', '<html>Bad Gateway</html>', '<html>Bad Gateway</html>'],
  ['no answer', '', undefined],
])('%s', (_, text, record) => expect(parseResponse(text)).toEqual(record))

test('a record that refers to itself can be sent back', () => {
  const id = '@id:0f8fad5b-d9cb-469f-a165-70867728950e'
  const address = parseResponse(`{"@id":"${id}","name":"王","owner":{"address":"${id}"}}`) as { owner: { address: unknown } }
  expect(address.owner.address).toBe(address)
  expect(parseResponse(serializeBody(address))).toEqual(address)
})

/** Fields that are strings despite their names, and fields that the app adds itself. */
const others = /^(type|status|rebateCalcPrice|qty|amt|salePrcQty|companyFunding|startTime|startValue|endValue|orderNumber|value)$/

test('every field of a record has its declared type, whether the backend sends a number or a string', () => {
  const wrong: string[] = []
  for (const file of readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(path => path.endsWith('service.ts'))) {
    const parserOpts = { plugins: ['typescript' as const] }
    const program = parseSync(readFileSync(`src/${file}`, 'utf8'), { babelrc: false, configFile: false, parserOpts })
    traverse(program as Node, {
      TSPropertySignature(path) {
        const { key, typeAnnotation } = path.node
        const type = /^TS(String|Number)Keyword$/.exec(typeAnnotation?.typeAnnotation.type ?? '')?.[1]?.toLowerCase()
        const isAsked = path.findParent(({ listKey, parentPath }) => listKey === 'params' && !!parentPath?.isFunction())
        if (!type || isAsked || !('name' in key) || others.test(String(key.name))) return
        const answer = parseResponse(`{"it":{"${key.name}":"1"}}`) as { it: object }
        if (typeof Object.values(answer.it)[0] !== type) {
          const list = type === 'number' ? 'fullNames' : 'STRING_IDS'
          wrong.push(`${file}: ${key.name} is no ${type}. Add it to ${list} in src/core/parseResponse.ts.`)
        }
      },
    })
  }
  expect(wrong).toEqual([])
})
