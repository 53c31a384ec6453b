import { visitMall } from '../../../test/visitMall'
import { uploadImages } from './uploadImage'

test('keeps all pictures with the same name, even if the backend uses names as keys', async () => {
  await visitMall('customer')
  const ask = global.fetch
  global.fetch = async (...call) => {
    const stored: Record<string, string> = await (await ask(...call)).json()
    return Response.json(Object.fromEntries(Object.entries(stored).map(([name, url]) => [name.replace(/^(1-)+/, ''), url])))
  }
  const file = new File(['x'], 'image.jpg', { type: 'image/jpeg' })
  const picked = { uri: '', name: file.name, type: file.type, file }
  const stored = await uploadImages([picked, picked, picked])
  expect(new Set(stored.map(({ url }) => url)).size).toBe(3)
})
