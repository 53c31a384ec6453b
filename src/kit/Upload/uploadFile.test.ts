import { validateFiles } from './uploadFile'

const photo = { uri: 'file:///cache/9f.JPG', fileSize: 1000, originalfileSize: 5 * 1024 * 1024 }
const rules = { limit: 5, mediaType: 'photo' as const, quality: 1 }

test('a file at the size limit is accepted and gets a name and a type', () => {
  expect(validateFiles([photo], rules)).toEqual({ accepted: [{ ...photo, name: '9f.JPG', type: 'application/octet-stream' }] })
})

test.each([
  ['one byte too many', { ...photo, originalfileSize: 5 * 1024 * 1024 + 1 }, 'file size exceeds limit'],
  ['an unknown size', { uri: photo.uri }, 'file size exceeds limit'],
  ['another type', { ...photo, fileName: 'a.webp' }, 'file type does not match'],
  ['no extension', { ...photo, uri: 'blob:1', fileName: 'jpg' }, 'file type does not match'],
])('%s is rejected, but not the other selected files', (_, file, message) => {
  const { accepted, refusal } = validateFiles([photo, file], rules)
  expect(accepted).toHaveLength(1)
  expect(refusal?.message).toBe(message)
})

test('the error contains the limit, and compressed images count with their new size', () => {
  const large = { ...photo, originalfileSize: 9e6 }
  expect(validateFiles([large], rules).refusal?.limit).toBe(5)
  expect(validateFiles([large], { ...rules, quality: 0.7 }).accepted).toHaveLength(1)
})
