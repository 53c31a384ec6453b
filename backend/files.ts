import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { looseRecord, none, text } from './arguments'
import { get, post, records, refuse } from './mall'

/** Uploaded files by path. */
const uploads = records(() => new Map<string, File>())

/** The only response without an envelope: maps file names to URLs, in the order of the request. */
post('/api/vantle/files/upload', none, async (_, { world, request, origin, user }) => {
  const files = (await request.formData()).getAll('file').filter(file => file instanceof File)
  if (!files.length) refuse('请选择要上传的文件')
  const answer: Record<string, string> = {}
  for (const file of files) {
    const path = `/pictures/uploads/${user.id}/${crypto.randomUUID()}/${encodeURIComponent(file.name)}`
    uploads(world).set(path, file)
    answer[uniqueName(file.name, answer)] = origin + path
  }
  return Response.json(answer)
})

get('/pictures/uploads/:owner/:key/:name', looseRecord({ name: text }), async (_, { world, request }) => {
  const file = uploads(world).get(new URL(request.url).pathname) ?? refuse('文件不存在', 'file.missing', 404)
  // Uploads must not run as pages of the mall.
  return new Response(file, { headers: { 'Content-Type': file.type, 'Content-Security-Policy': 'sandbox' } })
})

/** Phones request videos in ranges. */
get('/pictures/film.mp4', looseRecord({}), (_, { request }) => {
  const film = readFileSync(join(__dirname, 'world/film.mp4'))
  const [, from, to] = /bytes=(\d+)-(\d*)/.exec(request.headers.get('range') ?? '') ?? []
  const headers = { 'Content-Type': 'video/mp4', 'Accept-Ranges': 'bytes' }
  if (!from) return new Response(film, { headers })
  const end = Math.min(Number(to || film.length - 1), film.length - 1)
  const piece = film.subarray(Number(from), end + 1)
  return new Response(piece, { status: 206, headers: { ...headers, 'Content-Range': `bytes ${from}-${end}/${film.length}` } })
})

function uniqueName(name: string, existing: object): string {
  return name in existing ? uniqueName(`1-${name}`, existing) : name
}
