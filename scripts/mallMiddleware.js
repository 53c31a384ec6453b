const fs = require('node:fs')
const path = require('node:path')
const { register } = require('tsx/cjs/api')

const folder = path.join(__dirname, '../backend')

/** The mock backend as a middleware. It restarts when its code changes, and on a request to /__mall/reset. */
exports.mallMiddleware = () => {
  let createListener
  let listener

  return (request, response, next) => {
    if (!/^\/(api|pictures|__mall)\//.test(request.url)) return next()
    const isReset = request.url === '/__mall/reset'
    if (!createListener) {
      createListener = load()
      // Only watches after the first request: builds load this file as well, and would never exit.
      const watcher = fs.watch(folder, { recursive: true }, () => {
        watcher.close()
        createListener = listener = undefined
      })
      watcher.unref()
    }
    if (isReset || !listener) listener = createListener()
    if (isReset) return response.end('{}')
    listener(request, response)
  }
}

function load() {
  for (const file of Object.keys(require.cache)) if (file.startsWith(folder)) delete require.cache[file]
  const tsx = register({ namespace: String(Date.now()) })
  const { getRequestListener } = require('@hono/node-server')
  const { createMall } = tsx.require('../backend/app.ts', __filename)
  return () => getRequestListener(createMall().app.fetch)
}
