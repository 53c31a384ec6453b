import { columnsOf, completeValues, resultOf } from './pickerOptions'

const tree = {
  cascader: true,
  data: [
    { label: '北京市', value: 11, children: [{ label: '东城区', value: 1101 }] },
    {
      label: '上海市',
      value: 31,
      children: [
        { label: '黄浦区', value: 3101 },
        { label: '徐汇区', value: 3102 },
      ],
    },
    { label: '香港', value: 81, children: [] },
  ],
}
const kinds = {
  data: [
    { id: 1, text: '个人' },
    { id: 2, text: '单位' },
  ],
  labelKey: 'text',
  valueKey: 'id',
}
const columns = {
  data: [
    ['2024年', '2025年'],
    ['1月', '2月'],
  ],
}

test.each([
  ['a tree begins with the first options', tree, [], [11, 1101], ''],
  ['a tree follows its branch', tree, [31, 3102], [31, 3102], '上海市, 徐汇区'],
  ['a lower level that does not fit starts again', tree, [31, 1101], [31, 3101], '上海市'],
  ['a leaf at the top ends the tree', tree, [81], [81], '香港'],
  ['an option stands for its value', kinds, [2], [2], '单位'],
  ['an unknown value leaves the wheel on the first option', kinds, [9], [1], ''],
  ['plain values are their own labels', { data: ['男', '女'] }, ['女'], ['女'], '女'],
  ['columns are joined', columns, ['2025年', '2月'], ['2025年', '2月'], '2025年: 2月'],
  ['no data', {}, [], [], ''],
])('%s', (_, source, values, complete, result) => {
  expect(completeValues(source, values)).toEqual(complete)
  expect(resultOf(source, values)).toBe(result)
})

test('the second level shows the children of the chosen option', () => {
  expect(columnsOf(tree, [31])[1]?.map(choice => choice.label)).toEqual(['黄浦区', '徐汇区'])
})
