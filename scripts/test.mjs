import { spawn } from 'node:child_process'
import { requireBrowser } from './browser.mjs'
import { install } from './install.mjs'

install()
requireBrowser()

const started = Date.now()
const webBuild = run('web build', 'node', 'scripts/buildForTests.mjs', 'web')
const phoneBuild = run('phone builds', 'node', 'scripts/buildForTests.mjs', 'phones')
const playwright = (title, ...projects) =>
  run(title, 'npx', 'playwright', 'test', ...projects.flatMap(name => ['--project', name]))
const results = await Promise.all([
  run('types', 'npx', 'tsc', '--noEmit'),
  run('lint', 'npx', 'biome', 'check', '--error-on-warnings', '.'),
  run('unit and component tests', 'npx', 'jest', '--maxWorkers=6'),
  // A busy machine does not disturb them: time passes there as the tests want it.
  phoneBuild.then(isBuilt => isBuilt && playwright('phone tests', 'Android', 'iPhone')),
  webBuild,
])
// They drive what the build has made, and need the machine for themselves: on a busy one a browser is late everywhere.
if (await webBuild) results.push(await playwright('browser tests', 'client', 'rude mall'))
const isGood = results.every(Boolean)
console.log(`\n${isGood ? 'Everything passed' : 'Something failed'} in ${Math.round((Date.now() - started) / 1000)} s.`)
process.exit(isGood ? 0 : 1)

/** Runs one step; what it says is shown when it has ended, so that steps side by side do not mix. */
function run(title, command, ...args) {
  return new Promise(done => {
    const step = spawn(command, args, { env: { ...process.env, FORCE_COLOR: '0' } })
    let output = ''
    step.stdout.on('data', text => (output += text))
    step.stderr.on('data', text => (output += text))
    step.on('exit', code => {
      console.log(`\n── ${title}: ${code === 0 ? 'passed' : 'FAILED'}\n${output.trimEnd()}`)
      done(code === 0)
    })
  })
}
