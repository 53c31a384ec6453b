import { readFileSync, writeFileSync } from 'node:fs'
import { basename } from 'node:path'
import { appIcons } from './appIcons'
import type { IconTable, Layer } from './iconTable'
import { kitIcons } from './kitIcons'

/** The icons of the first screen are part of the initial bundle; the others load with the pages. */
const first = ['close', 'down', 'left', 'loading', 'right', 'search', 'tick']
const split = (isFirst: boolean) =>
  Object.fromEntries(Object.entries(kitIcons).filter(([name]) => first.includes(name) === isFirst))

/** Generates the icon modules from the tables: `npx tsx scripts/icons.ts`. */
write('src/kit/icons/firstIcons.ts', 'kitIcons', split(true), '#6E6E6E')
write('src/kit/icons/kitIcons.ts', 'kitIcons', split(false), '#6E6E6E')
write('src/shared/icons/appIcons.ts', 'appIcons', appIcons, '#6E6E6E')

function write(file: string, source: string, table: IconTable, color: string) {
  const rows = Object.entries(table).map(([icon, layers]) => {
    const shapes = [layers].flat().map(layer => shape(typeof layer === 'string' ? { draw: layer } : layer, color))
    return `  '${icon}': [${shapes.join(', ')}],`
  })
  if (!rows.length) return
  writeFileSync(
    file,
    `// Written by scripts/icons.ts from scripts/${source}.ts.\nimport type { Shape } from '@/kit/drawingProps'\n\nexport const ${basename(file, '.ts')} = {\n${rows.join('\n')}\n} satisfies Record<string, Shape[]>\n`,
  )
}

function shape({ draw, d, color, solid }: Exclude<Layer, string>, standard: string) {
  const path = d ?? read(draw ?? '')
  const isSolid = solid ?? (draw !== undefined && /^(filled|brand)\//.test(draw))
  return `{ d: '${path}', color: '${color ?? standard}'${isSolid ? ', solid: true' : ''} }`
}

function read(draw: string) {
  const [folder, icon] = draw.includes('/') ? draw.split('/') : ['outline', draw]
  const file = folder === 'brand' ? `simple-icons/icons/${icon}.svg` : `@tabler/icons/icons/${folder}/${icon}.svg`
  const paths = [...readFileSync(`node_modules/${file}`, 'utf8').matchAll(/<path (?!stroke="none")[^>]*?\bd="([^"]+)"/g)]
  if (!paths.length) throw new Error(`${file} holds no paths`)
  return paths.map(([, path]) => path).join('')
}
