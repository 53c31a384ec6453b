import { createRequire } from 'node:module'
import { install } from './install.mjs'

install()
const { createServer } = await import('vite')
const { mallMiddleware } = createRequire(import.meta.url)('./mallMiddleware')

// The client and the stand-in mall share one address, so that the session's cookie works as it does at a real mall.
const mall = { name: 'mall', configureServer: ({ middlewares }) => void middlewares.use(mallMiddleware()) }
const port = Number(process.env.PORT ?? 8081)
const server = await createServer({ configLoader: 'native', plugins: [mall], server: { port, strictPort: true } })
await server.listen()
console.log(`\n  The mall's client and its stand-in mall: http://localhost:${port}\n`)
