import { spawn } from 'node:child_process'
import { resolve } from 'node:path'

/** Builds the client of one platform; `project` names another folder with an app of its own. */
export async function exportClient(platform, output, { project = '.', settings = {} } = {}) {
  const command =
    platform === 'web'
      ? ['vite', 'build', '--config', resolve('vite.config.mjs'), '--outDir', resolve(output), '--logLevel', 'warn']
      : ['expo', 'export', '-p', platform, '--output-dir', output]
  const code = await new Promise(done => {
    spawn('npx', command, {
      cwd: project,
      stdio: 'inherit',
      env: { ...process.env, ...settings, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    }).on('exit', done)
  })
  if (code !== 0) throw new Error(`The ${platform} client could not be built`)
}
