import { readdirSync, readFileSync } from 'node:fs'
import { createStyle, overrideStyles, ThemeManager } from './style'

test('a style sheet resolves theme variables, its own variables and simple arithmetic, and follows the theme', () => {
  const sheet = createStyle({
    $gap: 7,
    box: { padding: '$gap', color: '$color_primary', marginTop: '$input_item_label_margin_right / 2', flex: 1 },
  })
  expect(sheet.box).toEqual({ padding: 7, color: '#D0010E', marginTop: 12, flex: 1 })

  ThemeManager.replace({ color_primary: '#000000' })
  expect(sheet.box.color).toBe('#000000')
  ThemeManager.replace({ $color_primary: '#D0010E' })
  expect(ThemeManager.get('color_primary')).toBe('#D0010E')

  expect(overrideStyles(sheet, { box: { flex: 2 } }).box).toMatchObject({ padding: 7, flex: 2 })
  expect(sheet.box.flex).toBe(1)
})

test('an unknown variable throws in development', () => {
  expect(() => createStyle({ text: { color: '$whit' } })).toThrow('The theme has no $whit')
})

test('every theme variable that a file uses exists', () => {
  const files = readdirSync('src', { encoding: 'utf8', recursive: true }).filter(file => /(?<!\.test)\.tsx?$/.test(file))
  const unknown = files.flatMap(file => {
    const code = readFileSync(`src/${file}`, 'utf8')
    const names = [...code.matchAll(/'(\$[a-z]\w*)[^']*'/gi)].map(([, name = '']) => name)
    return names.filter(name => !(name in ThemeManager.all()) && !code.includes(`${name}:`)).map(name => `${file}: ${name}`)
  })
  expect(unknown).toEqual([])
})
