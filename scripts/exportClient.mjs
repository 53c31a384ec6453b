import { spawn } from 'node:child_process'
import { readdir, readFile, writeFile } from 'node:fs/promises'
import { join, resolve } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, gzip } from 'node:zlib'

/**
 * Builds the app for one platform, or plain JavaScript for both kinds of phones (`phones`). `page` is the folder of another web
 * page.
 */
export async function exportClient(platform, output, { page = '.', settings = {} } = {}) {
  const plain = ['-p', 'android', '-p', 'ios', '--no-bytecode', '--no-minify']
  const command =
    platform === 'web'
      ? ['vite', 'build', page, '--config', 'vite.config.mjs', '--outDir', resolve(output), '--logLevel', 'warn']
      : ['expo', 'export', ...(platform === 'phones' ? plain : ['-p', platform]), '--output-dir', output]
  const code = await new Promise(done => {
    spawn('npx', command, {
      stdio: 'inherit',
      env: { ...process.env, ...settings, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    }).on('exit', done)
  })
  if (code !== 0) throw new Error(`The ${platform} client could not be built`)
  if (platform === 'web') await compress(output)
}

/** Adds a compressed copy of each text file, which servers can send directly. */
async function compress(folder) {
  const files = await readdir(folder, { recursive: true })
  const forms = { br: promisify(brotliCompress), gz: promisify(gzip) }
  await Promise.all(
    files
      .filter(file => /\.(js|css|html|svg)$/.test(file))
      .map(async file => {
        const source = await readFile(join(folder, file))
        for (const [ending, compressed] of Object.entries(forms))
          await writeFile(join(folder, `${file}.${ending}`), await compressed(source))
      }),
  )
}
