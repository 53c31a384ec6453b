import { existsSync } from 'node:fs'
import { install } from './install.mjs'

install()
if (!existsSync('dist/web')) await import('./build.mjs')

const { servePreview } = await import('./servePreview.mjs')
const { address } = await servePreview(Number(process.env.PORT ?? 8080))
console.log(`The built client and its stand-in mall: ${address}`)
