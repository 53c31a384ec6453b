import { existsSync, readFileSync } from 'node:fs'
import { createServer } from 'node:http'
import { createRequire } from 'node:module'
import { extname, join } from 'node:path'

const { mallMiddleware } = createRequire(import.meta.url)('./mallMiddleware')

const types = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.txt': 'text/plain; charset=utf-8',
}

/** Headers that a public server should send as well. The README lists them. */
const pageHeaders = {
  'Content-Security-Policy': [
    "default-src 'self'",
    "script-src 'self' https://res.wx.qq.com",
    "style-src 'self' 'unsafe-inline'",
    'img-src * data: blob:',
    'media-src * blob:',
    'connect-src *',
    'frame-src *',
    "object-src 'none'",
    "base-uri 'none'",
    "form-action 'self'",
    "frame-ancestors 'self'",
  ].join('; '),
  'Referrer-Policy': 'strict-origin-when-cross-origin',
}

/** Serves a built web client and the mock backend on one port. Port 0 selects a free one. */
export async function servePreview(port, root = 'dist/web') {
  const mall = mallMiddleware()
  const server = createServer((request, response) => mall(request, response, () => serve(request, response, root)))
  await new Promise(ready => server.listen(port, ready))
  return { address: `http://localhost:${server.address().port}`, close: () => server.close() }
}

function serve(request, response, root) {
  const path = new URL(request.url, 'http://localhost').pathname
  const isFile = /^\/(assets\/)?[\w.~-]+\.\w+$/.test(path) && existsSync(join(root, path))
  const isAsset = path.startsWith('/assets/')
  if (!isFile && isAsset) return response.writeHead(404).end()
  // Every page has its own URL, but all of them start with the same file.
  const file = join(root, isFile ? path : 'index.html')
  const accepted = request.headers['accept-encoding'] ?? ''
  const [encoding, ending] =
    [
      ['br', '.br'],
      ['gzip', '.gz'],
    ].find(([name, end]) => accepted.includes(name) && existsSync(file + end)) ?? []
  response.writeHead(200, {
    ...(!isAsset && pageHeaders),
    'X-Content-Type-Options': 'nosniff',
    'Content-Type': types[extname(file)] ?? 'application/octet-stream',
    // The file names in assets contain a hash of the content.
    'Cache-Control': isAsset ? 'public, max-age=31536000, immutable' : 'no-cache',
    Vary: 'Accept-Encoding',
    ...(encoding && { 'Content-Encoding': encoding }),
  })
  response.end(readFileSync(file + (ending ?? '')))
}
