import { looseRecord, text } from './arguments'
import { get, refuse } from './mall'
import { banners, drawBanner } from './world/banners'
import { drawGoods, drawThing, isKind, palettes } from './world/drawings'
import { drawAvatar, drawShopLogo, picture } from './world/pictures'

/** The query string of a picture can contain the desired size. */
const name = looseRecord({ name: text })
const file = looseRecord({ file: text })

get('/pictures/avatar/:name', name, asked => drawAvatar(asked.name))

get('/pictures/shop/:file', file, (asked, { world }) => {
  const index = world.shops.findIndex(({ id }) => asked.file === `${id}.svg`)
  return drawShopLogo(world.shops[index]?.siteName ?? '店铺', ['#C9352B', '#3C7A5C', '#2F6FA5'][index] ?? '#6F7E8C')
})

get('/pictures/banner/:file', file, asked => {
  const { width, height, drawing } = drawBanner(banners[asked.file.replace('.svg', '')] ?? noPicture())
  return picture(width, height, drawing)
})

/** Goods have photos instead of SVG drawings, which browsers render much more slowly. */
get('/pictures/goods/:file', file, async asked => {
  photos[asked.file] ??= rasterize(drawPhoto(asked.file))
  return new Response(await photos[asked.file], {
    headers: { 'Content-Type': 'image/webp', 'Cache-Control': 'max-age=3600' },
  })
})

const photos: Record<string, Promise<Uint8Array<ArrayBuffer>>> = {}

async function rasterize(drawing: Response) {
  const { default: sharp } = await import('sharp')
  return new Uint8Array(
    await sharp(await drawing.arrayBuffer())
      .webp({ quality: 75 })
      .toBuffer(),
  )
}

/** Type, palette, shape, and view: the whole item, a close-up or a pair. */
function drawPhoto(name: string) {
  const [kind = '', colour, form, turn] = name.replace('.webp', '').split('-')
  const palette = palettes[Number(colour)]
  if (!isKind(kind) || !palette) return noPicture()
  const thing = drawThing(kind, palette, Number(form))
  if (turn === '1')
    return picture(480, 480, `${background(palette.backdrop)}<g transform="translate(-150 -190) scale(1.7)">${thing}</g>`)
  if (turn === '2') {
    const pair = `<g transform="translate(150 20) scale(.62)">${thing}</g><g transform="translate(10 130) scale(.68)">${thing}</g>`
    return picture(480, 480, `${background(palette.backdrop)}${pair}`)
  }
  return picture(480, 480, drawGoods(kind, palette, Number(form)))
}

const background = (colour: string) => `<rect width="480" height="480" fill="${colour}"/>`
const noPicture = () => refuse('图片不存在', 'picture.missing', 404)
