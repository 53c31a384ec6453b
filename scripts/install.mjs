import { spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'

/** Installs the packages if package.json or the lock file has changed since the last time. */
export function install() {
  const wanted = createHash('sha256').update(readFileSync('package.json')).update(readFileSync('package-lock.json')).digest('hex')
  const mark = 'node_modules/.installed'
  if (existsSync(mark) && readFileSync(mark, 'utf8') === wanted) return
  console.log('Installing packages …')
  // `npm ci` rejects lock files of some other npm versions, and deletes the packages of running servers.
  const options = ['--include=dev', '--no-save', '--no-audit', '--no-fund', '--loglevel=error']
  if (spawnSync('npm', ['install', ...options], { stdio: 'inherit' }).status !== 0) process.exit(1)
  writeFileSync(mark, wanted)
}
