import { execFileSync } from 'node:child_process'
import { join } from 'node:path'
import { expo } from '../../app.json'
import { createMall } from '../../backend/app'
import { cartLines } from '../../backend/cart'
import { startPhone } from '../../e2e/phone/phone'

/**
 * Counts the views that a phone renders for a dealer, compared with a minimal shop. The phone is simulated, so the results are
 * reproducible.
 */
export async function countViews(folder: string) {
  const client = makeBundle('index.ts', join(folder, 'client.js'))
  const shop = makeBundle('scripts/bench/shop/phone.tsx', join(folder, 'shop.js'))
  return {
    client: { ...(await start(client)), list: await scroll(client, phone => phone.open('search?keyword=砖')) },
    shop: { ...(await start(shop)), list: await scroll(shop, phone => phone.tap('我的')) },
    plus: await pressPlus(client),
    home: await goHomeByMenu(client),
  }
}

/** The same bundle that the native projects use. */
function makeBundle(entry: string, output: string) {
  const command = ['expo', 'export:embed', '--platform', 'android', '--dev', 'false', '--minify', 'false']
  execFileSync('npx', [...command, '--entry-file', entry, '--bundle-output', output], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, EXPO_PUBLIC_PRODUCTION_ORIGIN: 'https://mall.example.com', CI: '1', EXPO_OFFLINE: '1' },
  })
  return output
}

/** A phone that shows the home page. */
async function take(bundle: string, mall = createMall()) {
  const stored = { agreePrivacy: '1', [`version${expo.version}isEnter`]: '1' }
  const phone = await startPhone({ system: 'android', bundle, fetch: mall.visit('dealer'), stored })
  const made = new Map<number, string>()
  let drawn = 0
  let stood = 0
  const { show } = phone.screen
  phone.screen.show = (ids, fresh) => {
    for (const { tag, name } of fresh) made.set(tag, name)
    drawn += fresh.length
    show(ids, fresh)
    if (!stood && phone.shows('瓷砖石材')) stood = made.size
  }
  await phone.waitFor('瓷砖石材')
  return {
    ...phone,
    stood,
    made: () => made.size,
    pictures: () => [...made.values()].filter(name => name.includes('Image')).length,
    /** The number of views created or changed. */
    drawn: () => drawn,
    held: () => phone.screen.frames.size,
  }
}
type Phone = Awaited<ReturnType<typeof take>>

async function start(bundle: string) {
  const phone = await take(bundle)
  await phone.pause(REST)
  return { stood: phone.stood, all: phone.made() }
}

/** The number of views for ten products, while somebody scrolls through a list. */
async function scroll(bundle: string, open: (phone: Phone) => Promise<void>) {
  const phone = await take(bundle)
  await open(phone)
  await phone.waitFor(/￥/)
  await phone.pause(REST)
  const [made, pictures] = [phone.made(), phone.pictures()]
  for (let stroke = 0; stroke < 10; stroke++) await phone.scroll(/￥/, { y: 500 })
  return ((phone.made() - made) / (phone.pictures() - pictures)) * 10
}

async function pressPlus(bundle: string) {
  const mall = createMall()
  const lines = cartLines.of(
    mall.world,
    mall.world.accounts.find(({ key }) => key === 'dealer'),
  )
  for (let id = 1; lines.length < 30; id++) lines.push({ ...lines[0]!, id })
  const phone = await take(bundle, mall)
  await phone.open('buyer/cart')
  await phone.waitFor('增加')
  await phone.pause(REST)
  const before = phone.drawn()
  await phone.tap('增加')
  await phone.pause(REST)
  return phone.drawn() - before
}

/** The menu opens another home page above the existing ones. */
async function goHomeByMenu(bundle: string) {
  const phone = await take(bundle)
  const held: number[] = []
  for (let way = 0; way < 12; way++) {
    await phone.open('search?keyword=瓷砖')
    await phone.tap('更多')
    await phone.tap('首页')
    await phone.pause(REST)
    held.push(phone.held())
  }
  return { fourth: held[3]!, last: held.at(-1)! }
}

/** Milliseconds of the phone's own clock after which everything has settled. */
const REST = 3000
