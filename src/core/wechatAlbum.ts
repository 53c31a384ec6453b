import { isWechat } from '@/platform/flags'

type Call<Given, Answer> = (options: Given & { success: (answer: Answer) => void; fail: (error: unknown) => void }) => void
type Area = { x: number; y: number; width: number; height: number }

/** The API that WeChat offers to pages in a mini program. Its plain browser does not have it. */
export type WechatHost = {
  getSystemInfo: Call<object, { screenWidth: number; pixelRatio: number }>
  getImageInfo: Call<{ src: string }, { path: string; width: number; height: number }>
  createCanvasContext: (id: string) => {
    drawImage: (path: string, x: number, y: number, width: number, height: number) => void
    draw: (isAdded: boolean, done: () => void) => void
  }
  canvasToTempFilePath: Call<Area & { canvasId: string; destWidth: number; destHeight: number }, { tempFilePath: string }>
  saveImageToPhotosAlbum: Call<{ filePath: string }, unknown>
  showModal: Call<Record<'title' | 'content' | 'cancelText' | 'confirmText' | 'confirmColor', string>, { confirm: boolean }>
  openSetting: Call<object, { authSetting: Record<string, boolean | undefined> }>
  showToast: (options: { title: string; icon: 'none' }) => void
}

/** Saves an image to the phone's album and shows the result. Resolves to false if WeChat cannot do it. */
export async function saveToWechatAlbum(url: string) {
  const host = globalThis.wx
  if (!isWechat || !isHost(host)) return false
  try {
    await ask(host.saveImageToPhotosAlbum, { filePath: await draw(host, url) })
    host.showToast({ title: '图片保存成功！', icon: 'none' })
  } catch (error) {
    if (isForbidden(error)) await askForAlbum(host)
  }
  return true
}

const isHost = (sdk: object | undefined): sdk is WechatHost => !!sdk && 'saveImageToPhotosAlbum' in sdk

const ask = <Given extends object, Answer>(call: Call<Given, Answer>, given: Given) =>
  new Promise<Answer>((success, fail) => call({ ...given, success, fail }))

/** The album only accepts images from a canvas. Draws the image as wide as the screen. */
async function draw(host: WechatHost, src: string) {
  const { screenWidth: width, pixelRatio } = await ask(host.getSystemInfo, {})
  const picture = await ask(host.getImageInfo, { src })
  const height = (width * picture.height) / picture.width
  const canvas = document.createElement('canvas')
  Object.assign(canvas, { id: 'myCanvas', hidden: true, width, height })
  document.body.append(canvas)
  try {
    const context = host.createCanvasContext(canvas.id)
    context.drawImage(picture.path, 0, 0, width, height)
    await new Promise<void>(done => context.draw(false, done))
    const size = { destWidth: width * pixelRatio, destHeight: height * pixelRatio }
    return (await ask(host.canvasToTempFilePath, { canvasId: canvas.id, x: 0, y: 0, width, height, ...size })).tempFilePath
  } finally {
    canvas.remove()
  }
}

const isForbidden = (error: unknown) =>
  typeof error === 'object' &&
  !!error &&
  'errMsg' in error &&
  /^saveImageToPhotosAlbum:fail[: ]auth den(y|ied)$/.test(String(error.errMsg))

/** WeChat does not ask again after the user has denied access, but the settings can still allow it. */
async function askForAlbum(host: WechatHost) {
  const { confirm } = await ask(host.showModal, {
    title: '获取授权',
    content: '您是否同意重新授权保存图片',
    cancelText: '不同意',
    confirmText: '好',
    confirmColor: '#21c0ae',
  })
  if (!confirm) return
  const { authSetting } = await ask(host.openSetting, {})
  if (authSetting['scope.writePhotosAlbum']) host.showToast({ title: '获取权限成功，再次点击图片保存到相册', icon: 'none' })
}
