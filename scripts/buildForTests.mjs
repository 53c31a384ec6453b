import { execFileSync } from 'node:child_process'
import { readdirSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import { loadProjectEnv } from '@expo/env'
import { exportClient } from './exportClient.mjs'

// With what the stand-in mall answers for besides.
loadProjectEnv('.', { mode: 'development', silent: true })

/** What the browser tests and the phone tests drive: the production clients. Either can be had alone by its name. */
const [, , only] = process.argv
await Promise.all([
  only !== 'phones' && exportClient('web', 'dist/test', { settings: { EXPO_PUBLIC_GALLERY: '1' } }),
  only !== 'web' && buildPhones(),
])

async function buildPhones() {
  await exportClient('phones', 'dist/phones', { settings: { EXPO_PUBLIC_PRODUCTION_ORIGIN: 'https://mall.example.com' } })
  // The tests run it in another engine than phones do, whose compiler must take it as well.
  const compilers = join(dirname(createRequire(import.meta.url).resolve('hermes-compiler')), 'hermesc')
  const compiler = { darwin: 'osx-bin/hermesc', win32: 'win64-bin/hermesc.exe' }[process.platform] ?? 'linux64-bin/hermesc'
  const scripts = 'dist/phones/_expo/static/js/android'
  const script = join(scripts, readdirSync(scripts)[0])
  execFileSync(join(compilers, compiler), ['-O0', '-w', '-emit-binary', '-out', 'dist/phones/android.hbc', script])
}
