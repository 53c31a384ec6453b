import type { RequestConfig } from './request'

/** The files on the phone, and the URLs that were downloaded. */
const mockFiles = new Set<string>()
const mockDownloads: string[] = []
jest.mock('expo-file-system', () => {
  class File {
    uri: string
    constructor(...parts: string[]) {
      this.uri = parts.join('/')
    }
    get exists() {
      return mockFiles.has(this.uri)
    }
    async move(target: File) {
      mockFiles.delete(this.uri)
      mockFiles.add(target.uri)
    }
    static async downloadFileAsync(url: string, target: File) {
      mockDownloads.push(url)
      await Promise.resolve()
      if (url.includes('missing')) throw new Error('response has status 404')
      mockFiles.add(target.uri)
    }
  }
  return { File, Paths: { cache: 'file:///cache' } }
})

/** Restarts the app. Only its storage and files survive. */
async function launch(stored: Record<string, string>) {
  jest.resetModules()
  const { storage } = await import('@/platform/storage')
  await storage.setMultiple(Object.entries(stored))
  return { ...(await import('./advertisement')), ...(await import('./fileCache')), storage }
}

beforeEach(() => {
  mockFiles.clear()
  mockDownloads.length = 0
})

test('a file is downloaded once, kept under a safe name, and only when it is complete', async () => {
  const { prefetch, queryCache } = await launch({})
  const url = 'https://cdn.test/ad/7?size=1.5/x'
  await Promise.all([prefetch(url), prefetch(url)])
  await prefetch(url)
  expect(mockDownloads).toEqual([url])
  expect(await queryCache(url)).toMatch(/^file:\/\/\/cache\/[\da-f]{32}$/)

  await prefetch('https://cdn.test/a.b/film.mp4?v=2')
  expect(await queryCache('https://cdn.test/a.b/film.mp4?v=2')).toMatch(/^file:\/\/\/cache\/[\da-f]{32}\.mp4$/)
  expect(await queryCache('https://cdn.test/a.b/film.mp4?v=3')).toBeNull()

  await expect(prefetch('https://cdn.test/missing.png')).rejects.toThrow('404')
  expect(await queryCache('https://cdn.test/missing.png')).toBeNull()
})

test('advertisements are stored for later launches, videos first, without assets that have no file', async () => {
  const { getAdvertisement, storage } = await launch({ advertisement: 'old' })
  const answers: unknown[] = [
    [
      {
        displayTime: 3,
        platformPictureBOS: [{ picture: '//cdn.test/1.png', link: '/items/1/2' }, { picture: 'http://cdn.test/2.png' }],
        platformVideoBOS: [{ video: { files: [{ url: 'https://cdn.test/a.mp4' }] } }, { video: { files: [] } }],
      },
      {},
    ],
    [],
  ]
  const { initRequestConfig } = await import('./request')
  const config: RequestConfig = {
    beforeSend: async (url, options) => ({ url, options }),
    timeout: 1000,
    onReceive: () => {},
    convertData: body => body,
    onError: () => {},
    onUnauthorized: () => {},
  }
  initRequestConfig(config)
  const offline = new Error('offline')
  const fetched = jest.spyOn(globalThis, 'fetch').mockRejectedValueOnce(offline).mockRejectedValueOnce(offline)
  fetched.mockImplementation(async () => new Response(JSON.stringify(answers.shift())))

  await getAdvertisement()
  expect(await storage.get('advertisement')).toBe('old')
  await getAdvertisement()
  expect(JSON.parse((await storage.get('advertisement')) ?? '')).toEqual([
    {
      displayTime: 3,
      assets: [
        { type: 'video', image: 'https://cdn.test/a.mp4' },
        { type: 'image', image: 'https://cdn.test/1.png', link: '/items/1/2' },
        { type: 'image', image: 'http://cdn.test/2.png' },
      ],
    },
    { assets: [] },
  ])
  expect(mockDownloads).toHaveLength(3)
  await getAdvertisement()
  expect(await storage.get('advertisement')).toBe('{}')
})

test('the advertisements take turns, and are only shown if all of their files are cached', async () => {
  const set = (...names: string[]) => ({ assets: names.map(name => ({ type: 'image', image: `https://cdn.test/${name}` })) })
  const advertisement = JSON.stringify([set('a'), set('b', 'c'), set()])
  const { prefetch } = await launch({})
  await prefetch('https://cdn.test/a')
  await prefetch('https://cdn.test/b')
  const shown = async (stored: Record<string, string>) => (await (await launch(stored)).getLaunchAdvertisement())?.assets.length

  expect(await shown({ advertisement, launchCount: '5' })).toBe(1)
  expect(await shown({ advertisement, launchCount: '6' })).toBeUndefined()
  await prefetch('https://cdn.test/c')
  expect(await shown({ advertisement, launchCount: '6' })).toBe(2)
  expect(await shown({ advertisement, launchCount: '7' })).toBeUndefined()
  for (const damaged of ['{}', '[]', '{"assets', '[null]']) expect(await shown({ advertisement: damaged })).toBeUndefined()
})
