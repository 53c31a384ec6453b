import { existsSync } from 'node:fs'
import { install } from './install.mjs'

install()
const [, , folder = 'dist/web'] = process.argv
if (folder === 'dist/web' && !existsSync(folder)) {
  // Includes the settings for services that the mock backend provides.
  const { loadProjectEnv } = await import('@expo/env')
  loadProjectEnv('.', { mode: 'development', silent: true })
  const { exportClient } = await import('./exportClient.mjs')
  await exportClient('web', folder)
}

const { servePreview } = await import('./servePreview.mjs')
const { address } = await servePreview(Number(process.env.PORT ?? 8080), folder)
console.log(`The built client and the mock backend: ${address}`)
