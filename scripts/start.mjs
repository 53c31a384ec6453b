import { spawn } from 'node:child_process'
import { createRequire } from 'node:module'
import { install } from './install.mjs'

install()
const port = Number(process.env.PORT ?? 8081)
console.log(`\n  The client and the mock backend: http://localhost:${port}\n`)

if (process.argv[2] === 'phones') {
  spawn('npx', ['expo', 'start', '--port', port], {
    stdio: 'inherit',
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_TYPESCRIPT_SETUP: '1' },
  }).on('exit', code => process.exit(code ?? 0))
} else {
  const { createServer } = await import('vite')
  const { mallMiddleware } = createRequire(import.meta.url)('./mallMiddleware')
  // The app and the mock backend share one origin, so that the session cookie works as in production.
  const mall = { name: 'mall', configureServer: ({ middlewares }) => void middlewares.use(mallMiddleware()) }
  const server = await createServer({ configLoader: 'native', plugins: [mall], server: { host: true, port, strictPort: true } })
  await server.listen()
  console.log('  For the apps on phones: npm start phones\n')
}
