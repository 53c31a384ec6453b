import { execFileSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import { loadProjectEnv } from '@expo/env'
import { exportClient } from './exportClient.mjs'

// Includes the settings for services that the mock backend provides.
loadProjectEnv('.', { mode: 'development', silent: true })

/** Builds the production apps for the browser tests and the phone tests. An argument selects one of them. */
const [, , only] = process.argv
await Promise.all([only !== 'phones' && renew('dist/test', buildWeb), only !== 'web' && renew('dist/phones', buildPhones)])

function buildWeb() {
  return exportClient('web', 'dist/test', { settings: { EXPO_PUBLIC_GALLERY: '1' } })
}

async function buildPhones() {
  await exportClient('phones', 'dist/phones', { settings: { EXPO_PUBLIC_PRODUCTION_ORIGIN: 'https://mall.example.com' } })
  // The tests run this code in another engine than phones, so check that Hermes can compile it.
  const compilers = join(dirname(createRequire(import.meta.url).resolve('hermes-compiler')), 'hermesc')
  const compiler = { darwin: 'osx-bin/hermesc', win32: 'win64-bin/hermesc.exe' }[process.platform] ?? 'linux64-bin/hermesc'
  const scripts = 'dist/phones/_expo/static/js/android'
  const script = join(scripts, readdirSync(scripts)[0])
  execFileSync(join(compilers, compiler), ['-O0', '-w', '-emit-binary', '-out', 'dist/phones/android.hbc', script])
}

/** Skips the build if nothing has changed since the last one. */
async function renew(folder, build) {
  const mark = join(folder, '.made-of')
  const sources = digestOfSources()
  if (existsSync(mark) && readFileSync(mark, 'utf8') === sources) return
  rmSync(folder, { recursive: true, force: true })
  await build()
  writeFileSync(mark, sources)
}

function digestOfSources() {
  const others = /^(node_modules|dist|backend|e2e|test|docs|\.git|\.expo|android|ios|test-results|playwright-report|README.md)$/
  const files = readdirSync('.').flatMap(name => {
    if (others.test(name)) return []
    return statSync(name).isFile() ? [name] : readdirSync(name, { recursive: true }).map(file => join(name, file))
  })
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
  const states = files.filter(file => !/\.test\.tsx?$/.test(file)).map(file => [file, statSync(file).mtimeMs])
  return createHash('sha256')
    .update(JSON.stringify([settings.sort(), states]))
    .digest('hex')
}
