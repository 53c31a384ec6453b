import { spawn } from 'node:child_process'
import { install } from './install.mjs'

install()

const port = process.env.PORT ?? '8081'
console.log(`\n  The mall's client and its stand-in mall: http://localhost:${port}\n`)
spawn('npx', ['expo', 'start', '--port', port], {
  stdio: 'inherit',
  env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_TYPESCRIPT_SETUP: '1' },
}).on('exit', code => process.exit(code ?? 0))
