import { spawn } from 'node:child_process'
import { install } from './install.mjs'

install()

/** Both clients side by side: the web pages to dist/web, Hermes bytecode for Android to dist/android. */
const results = await Promise.all(['web', 'android'].map(build))
process.exit(results.every(code => code === 0) ? 0 : 1)

function build(platform) {
  return new Promise(done => {
    spawn('npx', ['expo', 'export', '-p', platform, '--output-dir', `dist/${platform}`], {
      stdio: 'inherit',
      env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' },
    }).on('exit', done)
  })
}
