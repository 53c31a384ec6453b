import { acceptFiles } from './uploadFile'

const photo = { uri: 'file:///cache/9f.JPG', fileSize: 1000, originalfileSize: 5 * 1024 * 1024 }
const rules = { limit: 5, mediaType: 'photo' as const, quality: 1 }

test('a file at the limit passes and gets a name and a type', () => {
  expect(acceptFiles([photo], rules)).toEqual({ accepted: [{ ...photo, name: '9f.JPG', type: 'application/octet-stream' }] })
})

test.each([
  ['one byte too many', { ...photo, originalfileSize: 5 * 1024 * 1024 + 1 }, 'file size exceeds limit'],
  ['an unknown size', { uri: photo.uri }, 'file size exceeds limit'],
  ['another type', { ...photo, fileName: 'a.webp' }, 'file type does not match'],
  ['no extension', { ...photo, uri: 'blob:1', fileName: 'jpg' }, 'file type does not match'],
])('%s is refused; what was picked with it stays', (_, file, message) => {
  const { accepted, refusal } = acceptFiles([photo, file], rules)
  expect(accepted).toHaveLength(1)
  expect(refusal?.message).toBe(message)
})

test('the refusal names the limit; a compressed picture counts as it is now', () => {
  const large = { ...photo, originalfileSize: 9e6 }
  expect(acceptFiles([large], rules).refusal?.limit).toBe(5)
  expect(acceptFiles([large], { ...rules, quality: 0.7 }).accepted).toHaveLength(1)
})
