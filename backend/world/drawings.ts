/**
 * Generated pictures of the goods. A drawing fills a square of 480 × 480 and uses the colours of a palette; `form` selects one of
 * the available shapes.
 */
type Palette = { light: string; main: string; dark: string; backdrop: string }
export type Kind = keyof typeof drawings

export const palettes: [Palette, ...Palette[]] = [
  { light: '#FBFAF7', main: '#E9E4DA', dark: '#B9AF9E', backdrop: '#E7EEF3' },
  { light: '#DDE3E8', main: '#AEB9C3', dark: '#6F7E8C', backdrop: '#F1EEE8' },
  { light: '#F1D9BC', main: '#C99A68', dark: '#84572E', backdrop: '#F4EFE6' },
  { light: '#7C8794', main: '#3D4651', dark: '#1F252D', backdrop: '#EDE9E3' },
  { light: '#F7D9CC', main: '#DB7F5E', dark: '#9A4528', backdrop: '#F8F0EB' },
  { light: '#CFE8DF', main: '#5FA88F', dark: '#2C6B56', backdrop: '#EDF5F1' },
  { light: '#CFE0F5', main: '#4C86C6', dark: '#23507F', backdrop: '#EBF2FA' },
  { light: '#FBE8B5', main: '#E9B43C', dark: '#A2741A', backdrop: '#FBF6E8' },
]

export const drawGoods = (kind: Kind, palette: Palette, form: number) =>
  `<defs><radialGradient id="backdrop" cy=".42" r=".75"><stop stop-color="#fff"/><stop offset="1" stop-color="${palette.backdrop}"/></radialGradient></defs>
  <rect width="480" height="480" fill="url(#backdrop)"/>${drawThing(kind, palette, form)}`

/** The object without a background. */
export const drawThing = (kind: Kind, palette: Palette, form: number) => drawings[kind](palette, form)

export const isKind = (name: string): name is Kind => Object.hasOwn(drawings, name)

const drawings = { tile, board, bucket, sack, profile, pipe, wire, roll, opening, hardware }

function tile(colours: Palette, form: number) {
  const front = [marble, planks, antique, mosaic][form % 4]
  const face = (x: number, y: number, turn: number, shade: string) =>
    `<g transform="translate(${x} ${y}) rotate(${turn}) skewX(-4)"><rect x="6" y="8" width="250" height="250" rx="4" fill="${colours.dark}"/>
    <rect width="250" height="250" rx="4" fill="${shade}"/>`
  return `${shadow(240, 400, 170)}${face(170, 84, 9, colours.main)}</g>${face(96, 112, -5, colours.light)}${front?.(colours) ?? ''}
    <path d="M0 0H120L20 250H0Z" fill="#fff" opacity=".22"/><rect width="250" height="250" rx="4" fill="none" stroke="${colours.dark}" opacity=".35"/></g>`
}

const marble = ({ main, dark }: Palette) =>
  `<g fill="none" stroke-linecap="round"><path d="M0 62Q60 40 96 92T180 130T250 210" stroke="${dark}" stroke-width="3" opacity=".55"/>
  <path d="M30 250Q70 180 130 190T250 96" stroke="${main}" stroke-width="9" opacity=".8"/><path d="M96 92Q120 50 170 0M130 190Q150 230 140 250" stroke="${dark}" stroke-width="1.6" opacity=".5"/>
  <path d="M0 150Q50 140 70 170T120 250" stroke="${dark}" opacity=".45"/></g>`

const planks = ({ main, dark }: Palette) =>
  times(5, row => {
    const y = row * 50
    return `<rect y="${y}" width="250" height="50" fill="${main}" opacity="${0.35 + (row % 3) * 0.18}"/><path d="M0 ${y}H250M${row % 2 ? 90 : 170} ${y}V${y + 50}" stroke="${dark}" opacity=".6"/>
    <path d="M0 ${y + 14}Q70 ${y + 6} 130 ${y + 16}T250 ${y + 12}M0 ${y + 32}Q80 ${y + 40} 150 ${y + 30}T250 ${y + 36}" stroke="${dark}" fill="none" opacity=".32"/>`
  })

const antique = ({ main, dark }: Palette) =>
  times(4, cell => {
    const [x, y] = [(cell % 2) * 125, Math.floor(cell / 2) * 125]
    return `<g transform="translate(${x} ${y})" fill="none" stroke="${dark}"><rect width="125" height="125" fill="${main}" opacity=".45"/><path d="M62 10L115 62L62 115L10 62Z" stroke-width="3" fill="${main}"/>
    <circle cx="62" cy="62" r="20" stroke-width="3"/><path d="M0 34Q34 34 34 0M91 0Q91 34 125 34M125 91Q91 91 91 125M34 125Q34 91 0 91" stroke-width="2.5"/></g>`
  })

const mosaic = ({ light, main, dark }: Palette) =>
  times(64, cell => {
    const fill = [light, main, dark, main, light][(cell * 7 + Math.floor(cell / 8) * 3) % 5]
    return `<rect x="${(cell % 8) * 31 + 3}" y="${Math.floor(cell / 8) * 31 + 3}" width="27" height="27" rx="3" fill="${fill}" stroke="#fff" stroke-opacity=".5"/>`
  })

/** A stack of boards, seen from a corner above. */
function board(colours: Palette, form: number) {
  const { light, main, dark } = colours
  const top = 'M52 214L262 118L432 196L222 302Z'
  const edge = (y: number, height: number, left: string, right: string) =>
    `<path d="M52 ${214 + y}L222 ${302 + y}V${302 + y + height}L52 ${214 + y + height}Z" fill="${left}"/><path d="M222 ${302 + y}L432 ${196 + y}V${196 + y + height}L222 ${302 + y + height}Z" fill="${right}"/>`
  const layers = times(6, layer => {
    const y = (5 - layer) * 15
    const inner = form % 4 === 0 ? edge(y + 4, 3, light, main) + edge(y + 9, 2, light, main) : ''
    return edge(y, 13, main, dark) + inner + edge(y + 13, 2, '#fff', '#fff')
  })
  const grain = [
    `<path d="M84 216Q190 160 276 128M118 232Q220 172 312 146M156 250Q262 186 350 160M190 270Q290 210 392 184" fill="none" stroke="${dark}" stroke-width="2.5" opacity=".35"/>`,
    `<path d="M90 210Q180 190 262 134M128 238Q210 232 250 196T330 156M170 262Q280 232 384 178M206 282Q300 246 410 192" fill="none" stroke="${dark}" stroke-width="5" opacity=".25"/>`,
    `<path d="M222 302L432 196L418 189L208 295Z" fill="${main}"/><path d="M150 170L320 250" stroke="${main}" stroke-width="3" stroke-dasharray="14 10"/>`,
    times(70, chip => {
      const [along, across] = [((chip * 37) % 100) / 100, ((chip * 61) % 100) / 100]
      const [x, y] = [70 + along * 200 + across * 158, 212 - along * 90 + across * 76]
      return `<path d="M${x} ${y}l14 ${chip % 2 ? -7 : 6}l6 4l-15 7Z" fill="${chip % 3 ? dark : light}" opacity=".45"/>`
    }),
  ][form % 4]
  return `${shadow(240, 396, 200)}${layers}<path d="${top}" fill="${light}"/>${grain}<path d="${top}" fill="none" stroke="#fff" stroke-width="2" opacity=".8"/>`
}

function bucket(colours: Palette, form: number) {
  const { light, main, dark } = colours
  const label = [
    `<path d="M240 196C268 236 284 256 284 280A44 44 0 0 1 196 280C196 256 212 236 240 196Z" fill="${main}"/><path d="M214 284A28 28 0 0 0 236 306" stroke="#fff" stroke-width="6" fill="none" stroke-linecap="round"/>`,
    `<rect x="188" y="206" width="98" height="36" rx="8" fill="${main}"/><path d="M286 224H304V262H240V280" stroke="${dark}" stroke-width="7" fill="none"/><rect x="231" y="278" width="18" height="44" rx="6" fill="${dark}"/>`,
    `<path d="M168 250Q192 220 216 250T264 250T312 250V318H168Z" fill="${main}"/><path d="M168 282Q192 256 216 282T264 282T312 282V318H168Z" fill="${dark}" opacity=".6"/>`,
    `<path d="M198 306C186 236 232 204 292 204C296 268 262 306 198 306Z" fill="${main}"/><path d="M190 318Q220 262 272 224" stroke="#fff" stroke-width="5" fill="none"/>`,
  ][form % 4]
  return `<defs>${across(`bucket-${dark.slice(1)}`, light, main, dark)}</defs>${shadow(246, 398, 140)}
  <path d="M118 148C96 40 384 40 362 148" fill="none" stroke="#8F99A3" stroke-width="7"/><path d="M118 150L138 376A102 30 0 0 0 342 376L362 150Z" fill="url(#bucket-${dark.slice(1)})"/>
  <path d="M129 190Q240 222 351 190L341 320Q240 350 139 320Z" fill="#fff" opacity=".94"/><g>${label}</g>
  <ellipse cx="240" cy="152" rx="126" ry="34" fill="${dark}"/><ellipse cx="240" cy="143" rx="126" ry="34" fill="${main}"/><ellipse cx="240" cy="141" rx="108" ry="26" fill="${light}"/>
  <ellipse cx="214" cy="135" rx="52" ry="9" fill="#fff" opacity=".55"/>`
}

function sack(colours: Palette, form: number) {
  const { light, main, dark } = colours
  const mark = [
    `<path d="M180 262L240 212L300 262V318H180Z" fill="#fff"/><path d="M222 318V276H258V318Z" fill="${main}"/>`,
    `<path d="M178 316L302 316L286 232L194 232Z" fill="#fff"/><path d="M186 272H296M184 294H299" stroke="${main}" stroke-width="5"/>`,
    `<path d="M184 226H296V250H184ZM232 250H248V318H232Z" fill="#fff"/>`,
    times(
      4,
      cell =>
        `<rect x="${188 + (cell % 2) * 56}" y="${214 + Math.floor(cell / 2) * 56}" width="48" height="48" rx="3" fill="#fff"/>`,
    ),
  ][form % 4]
  return `<defs>${across(`sack-${dark.slice(1)}`, '#fff', light, main)}</defs>${shadow(240, 414, 150)}
  <path d="M128 92Q240 74 352 92Q344 130 362 200Q378 310 356 398Q240 424 124 398Q102 310 118 200Q136 130 128 92Z" fill="url(#sack-${dark.slice(1)})"/>
  <path d="M115 196Q240 180 365 196Q376 268 369 336Q240 354 111 336Q104 268 115 196Z" fill="${dark}"/>${mark}
  <path d="M128 92Q240 74 352 92L349 116Q240 98 131 116Z" fill="${main}"/><path d="M136 104Q240 88 344 104" stroke="#fff" stroke-width="3" stroke-dasharray="9 7" fill="none"/>
  <path d="M150 130Q142 160 146 188M330 132Q338 160 334 188M140 352Q150 376 144 392M340 352Q330 376 337 392" stroke="${dark}" stroke-width="3" opacity=".3" fill="none" stroke-linecap="round"/>
  <path d="M140 366H270" stroke="${main}" stroke-width="10" stroke-linecap="round"/><path d="M290 366H320" stroke="${dark}" stroke-width="10" stroke-linecap="round"/>`
}

/** Outlines of the cross-sections. The outer one is clockwise, hollows are counter-clockwise. */
const sections = [
  ['0,0 120,0 120,120 0,120', '12,12 12,54 108,54 108,12', '12,66 12,108 108,108 108,66'],
  [
    '0,0 44,0 44,16 34,16 34,30 50,46 70,46 86,30 86,16 76,16 76,0 120,0 120,44 104,44 104,34 90,34 74,50 74,70 90,86 104,86 104,76 120,76 120,120 76,120 76,104 86,104 86,90 70,74 50,74 34,90 34,104 44,104 44,120 0,120 0,76 16,76 16,86 30,86 46,70 46,50 30,34 16,34 16,44 0,44',
  ],
  ['0,0 120,0 120,34 108,34 108,12 12,12 12,108 108,108 108,86 120,86 120,120 0,120'],
  ['0,0 16,0 16,104 120,104 120,120 0,120'],
].map(outlines => outlines.map(outline => outline.split(' ').map(corner => corner.split(',').map(Number))))

/** Extrudes a cross-section, drawing the far pieces first, so that near walls cover them. */
function profile({ light, main, dark }: Palette, form: number) {
  const outlines = sections[form % 4] ?? []
  const [pieces, right, up] = [14, 13.5, 9.5]
  const walls = outlines.toReversed().flatMap(corners =>
    corners.map(([x = 0, y = 0], index) => {
      const [nextX = 0, nextY = 0] = corners[(index + 1) % corners.length] ?? []
      return { x, y, nextX, nextY, facing: (nextY - y) * right + (nextX - x) * up }
    }),
  )
  const body = times(pieces, piece => {
    const [x, y] = [(pieces - piece) * right, (piece - pieces) * up]
    return walls
      .filter(wall => wall.facing > 0)
      .map(wall => {
        const fill = wall.y === wall.nextY ? light : wall.x === wall.nextX ? dark : main
        const near = `L${wall.nextX + x - right} ${wall.nextY + y + up}L${wall.x + x - right} ${wall.y + y + up}`
        return `<path d="M${wall.x + x} ${wall.y + y}L${wall.nextX + x} ${wall.nextY + y}${near}Z" fill="${fill}" stroke="${fill}"/>`
      })
      .join('')
  })
  const front = outlines.map(corners => `M${corners.map(corner => corner.join(' ')).join('L')}Z`).join('')
  return `${shadow(236, 410, 180)}<g transform="translate(70 232) scale(1.22)">${body}<path d="${front}" fill="${main}" fill-rule="evenodd" stroke="#fff" stroke-opacity=".6"/></g>`
}

function pipe(colours: Palette, form: number) {
  const { main, dark } = colours
  const collar = (x: number, y: number, turn: number) =>
    `<g transform="translate(${x} ${y}) rotate(${turn})"><rect x="-16" y="-46" width="38" height="92" rx="8" fill="${dark}"/><rect x="-16" y="-34" width="38" height="22" fill="#fff" opacity=".35"/></g>`
  const end = (x: number, y: number) =>
    `<ellipse cx="${x}" cy="${y}" rx="20" ry="38" fill="${main}" transform="rotate(-32 ${x} ${y})"/><ellipse cx="${x}" cy="${y}" rx="13" ry="28" fill="#20262D" transform="rotate(-32 ${x} ${y})"/>`
  const shapes = [
    [0, 1, 2].map(
      row =>
        tube(`M${90 + row * 34} ${226 + row * 66}L${300 + row * 34} ${92 + row * 66}`, colours, 76) +
        end(90 + row * 34, 226 + row * 66),
    ),
    [0, 1, 2, 3].map(row => tube(`M${80 + row * 40} ${232 + row * 48}L${290 + row * 40} ${94 + row * 48}`, colours, 46)),
    [tube('M120 150H220Q330 150 330 260V360', colours, 76), collar(122, 150, 0), collar(330, 352, 90)],
    [
      tube('M70 280H410', colours, 80),
      collar(84, 280, 0),
      collar(390, 280, 0),
      `<circle cx="240" cy="280" r="62" fill="${main}"/><circle cx="226" cy="264" r="34" fill="#fff" opacity=".3"/><rect x="226" y="168" width="28" height="66" fill="#9AA4AE"/><rect x="120" y="140" width="240" height="34" rx="17" fill="#C9352B"/><rect x="136" y="146" width="190" height="8" rx="4" fill="#fff" opacity=".4"/>`,
    ],
  ]
  return `${shadow(240, 408, 180)}${shapes[form % 4]?.join('') ?? ''}`
}

function wire(colours: Palette, form: number) {
  const turns = [7, 5, 6, 4][form % 4] ?? 6
  const width = [15, 22, 17, 28][form % 4] ?? 16
  const coil = times(turns, turn => {
    const y = 318 - turn * (width - 2)
    return `<ellipse cx="228" cy="${y}" rx="150" ry="62" fill="none" stroke="${colours.dark}" stroke-width="${width}"/><ellipse cx="228" cy="${y - 2}" rx="150" ry="62" fill="none" stroke="${colours.main}" stroke-width="${width - 4}"/>
    <path d="M84 ${y + 16}Q150 ${y + 66} 250 ${y + 57}" fill="none" stroke="${colours.light}" stroke-width="${width / 4}" stroke-linecap="round"/>`
  })
  const cores = ['#C9352B', '#2F6FB5', '#E9B43C', '#3D8B5F'].slice(0, [1, 2, 4, 3][form % 4])
  const cut = cores
    .map((core, index) => {
      const y = 350 + (index - (cores.length - 1) / 2) * 17
      return `<path d="M372 ${350}Q396 ${350} 414 ${y}" stroke="${core}" stroke-width="11" fill="none"/><path d="M412 ${y}H440" stroke="#C77B3B" stroke-width="7" stroke-linecap="round"/>`
    })
    .join('')
  return `${shadow(232, 398, 190)}${coil}${tube('M374 268Q404 318 350 340L382 350', colours, width + 6)}${cut}
  <rect x="196" y="${370 - (turns * (width - 2)) / 2 - 20}" width="76" height="54" rx="5" fill="#fff"/><path d="M208 ${374 - (turns * (width - 2)) / 2}h52M208 ${388 - (turns * (width - 2)) / 2}h32" stroke="${colours.dark}" stroke-width="6" transform="translate(0 -10)"/>`
}

function roll(colours: Palette, form: number) {
  const { light, main, dark } = colours
  const id = `roll-${dark.slice(1)}`
  const lying = (x: number, y: number) =>
    `<g transform="translate(${x} ${y}) rotate(-18)"><rect x="0" y="0" width="250" height="112" fill="url(#${id})"/><ellipse cx="250" cy="56" rx="26" ry="56" fill="${dark}"/><ellipse cx="0" cy="56" rx="26" ry="56" fill="${light}"/>
    ${times(4, ring => `<ellipse cx="0" cy="56" rx="${21 - ring * 5}" ry="${47 - ring * 11}" fill="none" stroke="${dark}" stroke-width="2.5" opacity=".7"/>`)}
    <rect x="92" y="0" width="70" height="112" fill="#fff" opacity=".9"/><path d="M127 34C142 54 149 62 149 74A22 22 0 0 1 105 74C105 62 112 54 127 34Z" fill="${main}"/></g>`
  const sheet = `<path d="M92 330L330 250L440 330L196 420Z" fill="${dark}"/><path d="M92 326L330 246L440 326L196 414Z" fill="${main}"/><path d="M140 334L352 262M168 354L380 280M190 380L408 302" stroke="${light}" stroke-width="2" opacity=".6"/>`
  return `<defs><linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${main}"/><stop offset=".3" stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></linearGradient></defs>
  ${shadow(240, 400, 180)}${form % 2 ? `${sheet}${lying(90, 196)}` : `${lying(128, 150)}${lying(82, 256)}`}`
}

function opening(colours: Palette, form: number) {
  const { light, main, dark } = colours
  const glass = (x: number, y: number, width: number, height: number) =>
    `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="#CFE3EE"/><path d="M${x} ${y + height * 0.55}L${x + width * 0.7} ${y}H${x + width * 0.95}L${x} ${y + height * 0.78}Z" fill="#fff" opacity=".55"/>
    <rect x="${x}" y="${y}" width="${width}" height="${height}" fill="none" stroke="${dark}" stroke-width="3"/>`
  const handle = (x: number, y: number) =>
    `<rect x="${x}" y="${y}" width="10" height="46" rx="5" fill="#C9A35B"/><rect x="${x - 26}" y="${y + 10}" width="34" height="9" rx="4" fill="#C9A35B"/>`
  const shapes = [
    `<rect x="138" y="54" width="204" height="350" fill="${dark}"/><rect x="152" y="68" width="176" height="336" fill="${main}"/>
    <g fill="${light}" stroke="${dark}" stroke-width="3"><rect x="174" y="92" width="132" height="112" rx="3"/><rect x="174" y="224" width="132" height="156" rx="3"/></g><path d="M184 102H296L184 194Z" fill="#fff" opacity=".3"/>${handle(316, 214)}`,
    `<rect x="122" y="54" width="236" height="350" fill="${dark}"/><rect x="134" y="66" width="212" height="338" fill="${main}"/>${glass(154, 88, 78, 296)}${glass(248, 88, 78, 296)}${handle(236, 214)}`,
    `<rect x="66" y="106" width="348" height="256" fill="${dark}"/><rect x="78" y="118" width="324" height="232" fill="${main}"/>${glass(94, 134, 148, 200)}<rect x="226" y="126" width="168" height="216" fill="${light}" stroke="${dark}" stroke-width="3"/>${glass(242, 142, 136, 184)}<rect x="230" y="212" width="8" height="44" rx="4" fill="${dark}"/>`,
    `<rect x="96" y="82" width="288" height="292" fill="${dark}"/><rect x="108" y="94" width="264" height="268" fill="${main}"/>${glass(124, 110, 232, 70)}${glass(124, 196, 108, 150)}<path d="M248 196L328 176V366L248 346Z" fill="${light}" stroke="${dark}" stroke-width="3"/><path d="M260 208L316 194V348L260 334Z" fill="#BFD9E7" stroke="${dark}" stroke-width="2"/>`,
  ]
  return `${shadow(240, 404, form % 4 < 2 ? 150 : 190)}${shapes[form % 4]}`
}

function hardware(colours: Palette, form: number) {
  const { light, main, dark } = colours
  const screw = (x: number, y: number, turn: number) =>
    `<g transform="translate(${x} ${y}) rotate(${turn})"><path d="M-8 24H8L6 172L0 200L-6 172Z" fill="${main}"/>${times(13, thread => `<path d="M-12 ${42 + thread * 11}L12 ${34 + thread * 11}" stroke="${dark}" stroke-width="4"/>`)}
    <path d="M-30 0H30L8 28H-8Z" fill="${dark}"/><ellipse rx="30" ry="10" fill="${light}"/><path d="M-12 0H12M0 -5V5" stroke="${dark}" stroke-width="4"/></g>`
  const shapes = [
    `${screw(130, 150, 12)}${screw(220, 110, -6)}${screw(316, 142, -22)}${screw(250, 190, 34)}`,
    `<rect x="196" y="70" width="88" height="316" rx="20" fill="${dark}"/><rect x="202" y="74" width="76" height="306" rx="17" fill="${main}"/>${tube('M240 190H372', colours, 34)}<circle cx="240" cy="190" r="30" fill="${light}" stroke="${dark}" stroke-width="3"/>
    <rect x="216" y="92" width="48" height="62" rx="7" fill="#1F252D"/>${times(9, key => `<circle cx="${228 + (key % 3) * 12}" cy="${106 + Math.floor(key / 3) * 16}" r="3.5" fill="#7FD1FF"/>`)}<circle cx="240" cy="300" r="14" fill="#1F252D"/><rect x="236" y="300" width="8" height="26" rx="3" fill="#1F252D"/>`,
    `${tube('M200 372V216Q200 116 278 116Q346 116 346 186V206', colours, 44)}<rect x="318" y="200" width="56" height="22" rx="6" fill="${dark}"/><path d="M346 234V300" stroke="#6BB6E3" stroke-width="12" stroke-linecap="round" stroke-dasharray="30 16"/>
    <ellipse cx="200" cy="380" rx="72" ry="20" fill="${dark}"/><ellipse cx="200" cy="373" rx="72" ry="20" fill="${light}"/><rect x="178" y="330" width="44" height="44" fill="${main}"/>${tube('M196 250L112 220', colours, 22)}`,
    `${tube('M330 404V150Q330 90 270 96L214 128', colours, 30)}<g transform="rotate(-32 190 158)"><ellipse cx="190" cy="164" rx="104" ry="34" fill="${dark}"/><ellipse cx="190" cy="154" rx="104" ry="34" fill="${light}"/></g>
    ${times(15, drop => `<path d="M${104 + (drop % 5) * 38 - Math.floor(drop / 5) * 12} ${262 - (drop % 5) * 14 + Math.floor(drop / 5) * 46}l-7 24" stroke="#6BB6E3" stroke-width="6" stroke-linecap="round"/>`)}`,
  ]
  return `${shadow(240, 408, 150)}${shapes[form % 4]}`
}

const shadow = (x: number, y: number, radius: number) =>
  `<defs><radialGradient id="shadow"><stop stop-color="#1F252D" stop-opacity=".32"/><stop offset="1" stop-color="#1F252D" stop-opacity="0"/></radialGradient></defs>
  <ellipse cx="${x}" cy="${y}" rx="${radius * 1.15}" ry="${radius * 0.24}" fill="url(#shadow)"/>`

const across = (id: string, light: string, main: string, dark: string) =>
  `<linearGradient id="${id}"><stop stop-color="${main}"/><stop offset=".28" stop-color="${light}"/><stop offset=".62" stop-color="${main}"/><stop offset="1" stop-color="${dark}"/></linearGradient>`

/** Draws a line four times, thinner and lighter each time, to make it look round. */
const tube = (path: string, { light, main, dark }: Palette, width: number) =>
  [
    [dark, 1, 0],
    [main, 0.88, 0],
    [light, 0.42, -width * 0.12],
    ['#fff', 0.14, -width * 0.18],
  ]
    .map(
      ([colour, share, lift]) =>
        `<path d="${path}" transform="translate(0 ${lift})" stroke="${colour}" stroke-width="${width * Number(share)}" fill="none" stroke-linejoin="round"/>`,
    )
    .join('')

const times = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join('')
