import { blurImage, cdnPath, cdnPathForDesign, formatImgOssPath, type PictureOptions } from './pictures'

const src = 'https://pictures.test/a.png'

test.each<[PictureOptions, string]>([
  [{ src, width: 100, height: 50, type: 'webp' }, `${src}?x-oss-process=image/resize,w_200,h_100/format,webp`],
  [{ src, type: 'webp' }, `${src}?x-oss-process=image/format,webp`],
  [{ src: `${src}?v=3`, width: 100 }, `${src}?v=3&x-oss-process=image/resize,w_200`],
  [{ src: `${src}?`, width: 100 }, `${src}?x-oss-process=image/resize,w_200`],
  [{ src, width: 350, ratio: 3, mode: 'pad', color: 'FFFFFF' }, `${src}?x-oss-process=image/resize,w_1050,m_pad,color_FFFFFF`],
  [{ src, width: 3000 }, `${src}?x-oss-process=image/resize,w_4096`],
  [{ src }, src],
  [{ src: `${src}?x-oss-process=image/resize,w_1`, width: 9 }, `${src}?x-oss-process=image/resize,w_1`],
  [{ src: 'data:image/png;base64,AA', width: 9 }, 'data:image/png;base64,AA'],
  [{ src, width: 9, provider: 'other' }, src],
  [{ src: '//pictures.test/a.png', provider: 'cloudflare', width: 100 }, `/cdn-cgi/image/dpr=1,w=200/${src}`],
  [{ src: '' }, ''],
])('cdnPath(%j) gives %s', (options, address) => expect(cdnPath(options)).toBe(address))

test('completes and blurs addresses, and falls back to the not-found picture', () => {
  expect(['//a.test/1', 'http://a.test/1', 'data:image/png;base64,AA', '', undefined].map(formatImgOssPath)).toEqual([
    'https://a.test/1',
    'http://a.test/1',
    'data:image/png;base64,AA',
    '',
    '',
  ])
  expect(blurImage(cdnPath({ src, width: 1 }))).toMatch(/w_2,image\/blur,r_24,s_18&x-image-process=/)
  expect(cdnPathForDesign({ src, width: 100, w: 50 })).toEqual({ uri: `${src}?x-oss-process=image/resize,w_100` })
  expect(cdnPathForDesign({ src: '' })).not.toHaveProperty('uri', '')
})
