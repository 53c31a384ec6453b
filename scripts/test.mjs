import { spawn } from 'node:child_process'
import { advice, equip } from './browser.mjs'
import { install } from './install.mjs'

install()
const missing = equip()

const started = Date.now()
const failed = []
await Promise.all([
  run('types', 'tsc --noEmit'),
  run('lint', 'biome check --error-on-warnings .'),
  run('unit and component tests', 'jest --maxWorkers=6'),
  // A busy machine does not disturb them: time passes there as the tests want it.
  run('phone tests', 'playwright test --project Android --project iPhone --workers=4'),
  run('web build', 'playwright test --project web'),
])
// They need the machine for themselves: on a busy one a browser is late everywhere. So they can tell how they go, too.
if (missing.length) failed.push(`browser tests (they need ${missing.join(' and ')})`)
else await run('browser tests', 'playwright test --project client --project rude*', 'inherit')

console.log(failed.length ? `\nFailed: ${failed.join(', ')}` : `\nEverything passed in ${seconds()}`)
if (missing.length) console.log(advice)
process.exit(failed.length ? 1 : 0)

/** Runs one step. What steps say side by side would mix: it is shown only when they have failed. */
function run(title, command, output = 'pipe') {
  return new Promise(done => {
    const step = spawn('npx', command.split(' '), { stdio: ['ignore', output, output] })
    let said = ''
    step.stdout?.on('data', text => (said += text))
    step.stderr?.on('data', text => (said += text))
    step.on('exit', code => {
      if (code !== 0) failed.push(title)
      console.log(code === 0 ? `${title}: passed after ${seconds()}` : `\n${said}\n${title}: FAILED after ${seconds()}\n`)
      done()
    })
  })
}

function seconds() {
  return `${Math.round((Date.now() - started) / 1000)} s`
}
