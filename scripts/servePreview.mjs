import { createReadStream, statSync } from 'node:fs'
import { createServer } from 'node:http'
import { createRequire } from 'node:module'
import { extname, join, normalize } from 'node:path'
import { createGzip } from 'node:zlib'

const { mallMiddleware } = createRequire(import.meta.url)('./mallMiddleware')

const types = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
}

/** Serves a built web client and the stand-in mall on one port; port 0 takes a free one. */
export async function servePreview(port, root = 'dist/web') {
  const mall = mallMiddleware()
  const server = createServer((request, response) =>
    mall(request, response, () => {
      const file = fileOf(request.url, root)
      const type = types[extname(file)] ?? 'application/octet-stream'
      const zipped = /text|json|svg/.test(type) && /gzip/.test(request.headers['accept-encoding'] ?? '')
      response.writeHead(200, {
        'Content-Type': type,
        // Built files carry a digest in their names.
        'Cache-Control': file.endsWith('.html') ? 'no-cache' : 'public, max-age=31536000, immutable',
        ...(zipped && { 'Content-Encoding': 'gzip' }),
      })
      const content = createReadStream(file)
      if (zipped) content.pipe(createGzip()).pipe(response)
      else content.pipe(response)
    }),
  )
  await new Promise(ready => server.listen(port, ready))
  return { address: `http://localhost:${server.address().port}`, close: () => server.close() }
}

/** Every page of the client has an address of its own; they all begin with the same file. */
function fileOf(url, root) {
  try {
    const asked = join(root, normalize(`/${decodeURIComponent(url.replace(/[?#].*/, ''))}`))
    if (statSync(asked).isFile()) return asked
  } catch {
    // No such file, or no readable address.
  }
  return join(root, 'index.html')
}
