import { drawSquares } from '../src/shared/cards/codes'
import { appIcons } from '../src/shared/icons/appIcons'
import { type ArgumentOf, id, looseRecord, number, one, oneOf, paged, record, text } from './arguments'
import { func, get, page, post, records, refuse } from './mall'
import { drawGoods, drawThing, isKind, type Kind, palettes } from './world/drawings'
import { drawIcon, escapeText, font, picture } from './world/pictures'

const file = looseRecord({ file: text })
const noPicture = () => refuse('图片不存在', 'picture.missing', 404)

const drawText = (content: string, y: number, size: number, { colour = '#2A2F36', weight = 400, x = 40 } = {}) =>
  `<text x="${x}" y="${y}" font-size="${size}" font-weight="${weight}" fill="${colour}" ${font}>${escapeText(content)}</text>`

function qrCode(link: string, x: number, y: number, side: number) {
  const { modules, path } = drawSquares(link)
  return `<g transform="translate(${x} ${y}) scale(${side / modules})"><rect width="${modules}" height="${modules}" fill="#fff"/><path d="${path}"/></g>`
}

/** Splits a text into at most two lines. */
const splitIntoLines = (content: string, length: number) => {
  const characters = [...content]
  const second = characters.slice(length, 2 * length).join('')
  return [characters.slice(0, length).join(''), characters.length > 2 * length ? `${second.slice(0, -1)}…` : second]
}

/** Icons for the links of designed pages. */
get('/pictures/entry/:file', file, asked => {
  const name = asked.file.replace('.svg', '')
  return isIcon(name) ? drawIcon(name, '#FFEBEA', '#D0010E') : noPicture()
})
const isIcon = (name: string): name is keyof typeof appIcons => Object.hasOwn(appIcons, name)

// Posters for sharing

const shared = records(() => new Map<string, string>())

const item = { imageUrl: text, qrUrl: text, price: number.optional(), itemName: text }
const shop = { imageUrl: text, qrUrl: text, shopName: text, shopContent: text }

post('/api/vantle/item-share/generate', item, ({ price, ...asked }, { world }) =>
  storePoster(shared(world), drawShared({ ...asked, title: asked.itemName, note: price === undefined ? '' : `￥${price}` })),
)
for (const kind of ['shop', 'person']) {
  post(`/api/vantle/dis-${kind}-share/generate`, shop, (asked: ArgumentOf<typeof shop>, { world }) =>
    storePoster(shared(world), drawShared({ ...asked, title: asked.shopName, note: asked.shopContent })),
  )
}

function storePoster(posters: Map<string, string>, drawing: string) {
  const name = `${crypto.randomUUID()}.svg`
  posters.set(name, drawing)
  return { url: `/pictures/shared/${name}` }
}

type SharedThing = { imageUrl: string; qrUrl: string; title: string; note: string }

/** Only uses the name of the picture. Fetching the URL would allow requests to any server. */
function drawShared({ imageUrl, qrUrl, title, note }: SharedThing) {
  const [, kind = '', colour, form] = /\/pictures\/goods\/([a-z]+)-(\d)-(\d)/.exec(imageUrl) ?? []
  const palette = palettes[Number(colour)] ?? palettes[0]
  const goods = isKind(kind) ? drawGoods(kind, palette, Number(form)) : drawGoods('tile', palettes[2] ?? palette, 2)
  const [first = '', second = ''] = splitIntoLines(title, 13)
  return `<rect width="600" height="860" fill="#fff"/><g transform="scale(1.25)">${goods}</g>
    ${drawText(first, 660, 28, { weight: 600 })}${drawText(second, 698, 28, { weight: 600 })}${drawText(note, 760, 32, { colour: '#D0010E', weight: 600 })}
    ${drawText('长按识别二维码', 820, 20, { colour: '#999999' })}${qrCode(qrUrl, 410, 640, 160)}`
}

get('/pictures/shared/:file', file, (asked, { world }) => picture(600, 860, shared(world).get(asked.file) ?? noPicture()))

// Posters of the mall

const types = ['新品推荐', '促销活动', '装修知识', '节日问候'].map((posterTypeName, index) => ({
  id: 71 + index,
  posterTypeName,
}))

type Subject = [title: string, subtitle: string, thing: Kind, link: string]
const subjects: Subject[][] = [
  [
    ['岩板上新', '一石到顶，大气不止一面', 'tile', '/promo/fresh'],
    ['静音木门', '关上门，世界就安静了', 'opening', '/promo/fresh'],
    ['微水泥艺术漆', '一面墙，一种心情', 'bucket', '/promo/fresh'],
  ],
  [
    ['建材焕新季', '全场满2000减150', 'bucket', '/promo/renew'],
    ['整车直发', '大车更省运费', 'sack', '/promo/bulk'],
    ['水电专场', '国标线管，一站配齐', 'pipe', '/promo/water'],
  ],
  [
    ['瓷砖空鼓怎么办', '三步自查，提前避坑', 'tile', '/article/7001'],
    ['板材环保等级', 'E0与ENF差在哪', 'board', '/article/7002'],
    ['电线选几平方', '照明插座各不同', 'wire', '/article/7003'],
  ],
  [
    ['新春开工大吉', '万事俱备，只等开工', 'hardware', '/promo/renew'],
    ['中秋团圆', '把家装好，等你回来', 'opening', '/promo/renew'],
    ['劳动节快乐', '致敬每一位装修人', 'profile', '/promo/renew'],
  ],
]
const grounds = [
  ['#D0010E', '#F0663A'],
  ['#24523F', '#5FA88F'],
  ['#1D3F6E', '#4C86C6'],
  ['#5B3A1E', '#C99A68'],
]

const posters = types.flatMap((type, group) =>
  (subjects[group] ?? []).flatMap((subject, index) =>
    [0, 1, 2].map(turn => ({
      id: 7801 + (group * 3 + index) * 3 + turn,
      type,
      subject,
      ground: (group + index + turn) % grounds.length,
      height: [840, 760, 840][turn] ?? 840,
      shareContent: `【${subject[0]}】${subject[1]}！扫码进商城看看，装修材料一站配齐，工地直达。`,
    })),
  ),
)

func('wecom_PagingWeComPosterTypeFunc', {}, () => ({ data: types, total: types.length }))

const posterQuery = paged({
  posterStatus: one(oneOf('ENABLED')),
  shareContent: one(text).optional(),
  weComPosterType: record({ id: one(id) }).optional(),
})

func('wecom_PagingWeComPosterFunc', posterQuery, ({ shareContent = '', weComPosterType, ...query }) =>
  page(
    posters
      .filter(({ type }) => !weComPosterType || type.id === weComPosterType.id)
      .filter(poster => poster.shareContent.includes(shareContent))
      .map(({ id: key }) => ({ id: key, posterUrl: urlOf(key) })),
    query,
  ),
)

func('wecom_QueryWeComPosterDetailFunc', { id }, asked => {
  const poster = posters.find(known => known.id === asked.id) ?? refuse('海报不存在或已下线')
  return { posterUrl: urlOf(poster.id), shareContent: poster.shareContent }
})

const urlOf = (key: number) => `/pictures/poster/${key}.svg`

get('/pictures/poster/:file', file, (asked, { origin }) => {
  const poster = posters.find(known => asked.file === `${known.id}.svg`) ?? noPicture()
  const { ground, height, id: key } = poster
  const [title, subtitle, thing, link] = poster.subject
  const [from, to] = grounds[ground] ?? []
  const drawing = `<defs><linearGradient id="sky" x2=".4" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>
    <rect width="600" height="${height}" fill="url(#sky)"/><circle cx="430" cy="${height * 0.45}" r="260" fill="#fff" opacity=".12"/>
    ${drawText(title, 120, 64, { colour: '#fff', weight: 700 })}${drawText(subtitle, 176, 30, { colour: '#fff' })}
    <g transform="translate(90 ${height - 640}) scale(.9)">${drawThing(thing, palettes[key % palettes.length] ?? palettes[0], key % 3)}</g>
    <rect y="${height - 180}" width="600" height="180" fill="#fff"/>${drawText('建材商城', height - 100, 36, { weight: 600 })}
    ${drawText('长按识别二维码，立即选购', height - 56, 22, { colour: '#999999' })}${qrCode(origin + link, 420, height - 166, 152)}`
  return picture(600, height, drawing)
})
