import { spawn } from 'node:child_process'
import { advice, installBrowser } from './browser.mjs'
import { install } from './install.mjs'

install()
const missing = installBrowser()

const started = Date.now()
const failed = []
await Promise.all([
  run('types', 'tsc --noEmit'),
  run('lint', 'biome check --error-on-warnings .'),
  run('unit and component tests', 'jest --maxWorkers=6'),
  // These tests control the phone's clock, so a busy machine does not affect them.
  run('phone tests', 'playwright test --project Android --project iPhone --workers=4'),
  run('web build', 'playwright test --project web'),
])
// These tests need the machine for themselves, because a busy one makes the browser slow. That also allows them to show their
// output live.
if (missing.length) failed.push(`browser tests (they need ${missing.join(' and ')})`)
else await run('browser tests', 'playwright test --project client --project *mall', 'inherit')

console.log(failed.length ? `\nFailed: ${failed.join(', ')}` : `\nEverything passed in ${seconds()}`)
if (missing.length) console.log(advice)
process.exit(failed.length ? 1 : 0)

/** Runs one step. The output of parallel steps would mix, so it is only shown if the step fails. */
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
