import { drawThing, type Kind, palettes } from './drawings'
import { escapeText, font } from './pictures'

type Thing = [kind: Kind, palette: number, form: number]
type Banner = {
  title: string
  subtitle: string
  button?: string
  from: string
  to: string
  ink?: string
  things: Thing[]
  size?: [number, number]
}

/** Advertising pictures by name, drawn in the size of their place on the page. */
export const banners: Record<string, Banner> = {
  renew: {
    title: '建材焕新季',
    subtitle: '全场满2000减150',
    button: '立即抢购',
    from: '#D0010E',
    to: '#F0663A',
    things: [
      ['bucket', 7, 0],
      ['tile', 0, 0],
    ],
  },
  boards: {
    title: '森屿板材工厂价',
    subtitle: 'E0级环保 · 50张起批',
    button: '进店看看',
    from: '#24523F',
    to: '#5FA88F',
    things: [
      ['board', 2, 0],
      ['opening', 0, 0],
    ],
  },
  water: {
    title: '水电隐蔽工程专场',
    subtitle: '国标线管 一站配齐',
    button: '查看清单',
    from: '#1D3F6E',
    to: '#4C86C6',
    things: [
      ['pipe', 1, 0],
      ['wire', 4, 1],
    ],
  },
  fresh: {
    title: '新品首发',
    subtitle: '岩板 · 微水泥',
    from: '#F6EBDD',
    to: '#EBCFAE',
    things: [['tile', 3, 0]],
    ink: '#2A2F36',
    size: [351, 170],
  },
  bulk: {
    title: '整车直发',
    subtitle: '大车更省运费',
    from: '#E2EEF8',
    to: '#B5D0EA',
    things: [['sack', 6, 0]],
    ink: '#2A2F36',
    size: [351, 170],
  },
  bath: {
    title: '五金卫浴',
    subtitle: '焕新低至5折',
    from: '#E3F1EB',
    to: '#B4DACA',
    things: [['hardware', 1, 2]],
    ink: '#2A2F36',
    size: [351, 170],
  },
  doors: {
    title: '门窗定制',
    subtitle: '免费上门量尺',
    from: '#F9E5DC',
    to: '#EFBFA9',
    things: [['opening', 4, 2]],
    ink: '#2A2F36',
    size: [351, 170],
  },
  affiliates: {
    title: '分享好材料，赚佣金',
    subtitle: '自购省钱 · 分享赚钱 · 每月结算',
    from: '#B3202A',
    to: '#F0A04B',
    things: [
      ['bucket', 7, 1],
      ['tile', 2, 1],
    ],
    size: [702, 220],
  },
  'shop-2001': {
    title: '筑友自营',
    subtitle: '源头直供 24小时发货',
    from: '#B3202A',
    to: '#E98A5B',
    things: [
      ['sack', 0, 0],
      ['tile', 2, 2],
    ],
  },
  'shop-2002': {
    title: '森屿板材门窗馆',
    subtitle: '按图定制 工地配送',
    from: '#3C5B47',
    to: '#9AB88E',
    things: [
      ['board', 2, 3],
      ['opening', 2, 3],
    ],
  },
  'shop-2003': {
    title: '青漆坊涂料水电馆',
    subtitle: '专业师傅 在线选型',
    from: '#205E7A',
    to: '#66B2BE',
    things: [
      ['bucket', 5, 2],
      ['hardware', 7, 2],
    ],
  },
}

export function drawBanner({ title, subtitle, button, from, to, ink = '#fff', things, size = [702, 320] }: Banner) {
  const [width, height] = size
  const scale = height / 480
  const goods = things
    .map(([kind, palette, form], index) => {
      const share = scale * (things.length > 1 ? 0.72 : 1)
      const x = width - (things.length - index) * 480 * share * 0.78 - height * (things.length > 1 ? 0.04 : 0.14)
      return `<g transform="translate(${x} ${height - (things.length > 1 ? 510 : 470) * share}) scale(${share})">${drawThing(kind, palettes[palette] ?? palettes[0], form)}</g>`
    })
    .join('')
  const text = (words: string, y: number, fontSize: number, weight: number, opacity = 1) =>
    `<text x="${height * 0.14}" y="${height * y}" font-size="${height * fontSize}" font-weight="${weight}" fill="${ink}" opacity="${opacity}" ${font}>${escapeText(words)}</text>`
  const pill = button
    ? `<rect x="${height * 0.14}" y="${height * 0.64}" width="${height * 0.46}" height="${height * 0.15}" rx="${height * 0.075}" fill="#fff"/>
      <text x="${height * 0.37}" y="${height * 0.742}" font-size="${height * 0.075}" text-anchor="middle" font-weight="600" fill="${from}" ${font}>${button}</text>`
    : ''
  return {
    width,
    height,
    drawing: `<defs><linearGradient id="sky" x2="1" y2=".6"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>
    <rect width="${width}" height="${height}" fill="url(#sky)"/><circle cx="${width * 0.78}" cy="${height * 0.5}" r="${height * 0.62}" fill="#fff" opacity=".13"/><circle cx="${width * 0.96}" cy="${height * 0.1}" r="${height * 0.36}" fill="#fff" opacity=".1"/>
    ${goods}${text(title, 0.36, 0.135, 700)}${text(subtitle, 0.53, 0.078, 400, 0.86)}${pill}`,
  }
}
