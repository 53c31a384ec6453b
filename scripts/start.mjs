import { spawn } from 'node:child_process'
import { install } from './install.mjs'

install()

const port = process.env.PORT ?? '8081'
console.log(`\n  The mall's client and its stand-in mall: http://localhost:${port}\n`)
const server = spawn(process.execPath, ['node_modules/expo/bin/cli', 'start', '--port', port], {
  stdio: 'inherit',
  env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_TYPESCRIPT_SETUP: '1' },
}).on('exit', code => process.exit(code ?? 0))

// Whoever ends this process wants the port back.
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => server.kill(signal))
