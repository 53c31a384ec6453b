import { saveToWechatAlbum, type WechatHost } from './wechatAlbum'

jest.mock('@/platform/flags', () => ({ ...jest.requireActual('@/platform/flags'), isWechat: true }))

const refusal = { errMsg: 'saveImageToPhotosAlbum:fail auth deny' }

/** Simulates WeChat, with or without access to the album. */
function open({ failure, confirm = true }: { failure?: object; confirm?: boolean } = {}) {
  const said: string[] = []
  const exported = jest.fn()
  const host: WechatHost = {
    getSystemInfo: ({ success }) => success({ screenWidth: 300, pixelRatio: 2 }),
    getImageInfo: ({ success }) => success({ path: 'local.png', width: 600, height: 840 }),
    createCanvasContext: () => ({ drawImage() {}, draw: (_, done) => done() }),
    canvasToTempFilePath: ({ success, fail: _, ...area }) => {
      exported(area)
      success({ tempFilePath: 'poster.png' })
    },
    saveImageToPhotosAlbum: ({ success, fail }) => (failure ? fail(failure) : success({})),
    showModal: ({ title, success }) => {
      said.push(title)
      success({ confirm })
    },
    openSetting: ({ success }) => success({ authSetting: { 'scope.writePhotosAlbum': true } }),
    showToast: ({ title }) => said.push(title),
  }
  Object.assign(globalThis, { wx: host })
  return { said, exported }
}

test.each([
  ['an open album', {}, ['图片保存成功！']],
  ['a closed one that is opened', { failure: refusal }, ['获取授权', '获取权限成功，再次点击图片保存到相册']],
  ['a closed one that stays so', { failure: refusal, confirm: false }, ['获取授权']],
  ['a full phone', { failure: { errMsg: 'saveImageToPhotosAlbum:fail' } }, []],
])('a poster and %s', async (_, phone, words) => {
  const { said, exported } = open(phone)
  expect(await saveToWechatAlbum('https://mall.test/poster.png')).toBe(true)
  expect(said).toEqual(words)
  expect(exported).toHaveBeenCalledWith(expect.objectContaining({ width: 300, height: 420, destWidth: 600, destHeight: 840 }))
})

test("WeChat's plain browser has no album", async () => {
  Object.assign(globalThis, { wx: {} })
  expect(await saveToWechatAlbum('https://mall.test/poster.png')).toBe(false)
})
