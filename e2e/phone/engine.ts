import { spawn } from 'node:child_process'
import { readFileSync, writeFileSync } from 'node:fs'
import { createInterface } from 'node:readline'
import vm from 'node:vm'
import type { Said, Told } from './messages'
import { playNativeSide } from './native'

type World = { __hear(text: string): void; __tick(): number; __onError(error: unknown): void }

const nativeSide = `(${playNativeSide})()`

const scripts = new Map<string, vm.Script>()
function scriptOf(name: string, read: () => string) {
  const script = scripts.get(name) ?? new vm.Script(read(), { filename: name })
  scripts.set(name, script)
  return script
}

/**
 * Runs the client's code in a world of its own inside this process. Time passes there only in `run`, and stands still while the
 * mall is busy: a test takes no longer than the work in it, and a slow machine changes nothing.
 */
export function startEngine(bundle: string, hear: (message: Said) => unknown, isBusy: () => boolean) {
  if (process.env.PHONE_ENGINE) return startRealEngine(process.env.PHONE_ENGINE, bundle, hear, isBusy)
  let now = Date.now()
  const inbox: string[] = []
  const outbox: string[] = []
  const listen = () => {
    for (let text = outbox.shift(); text; text = outbox.shift()) hear(JSON.parse(text))
  }
  const world = vm.createContext({
    __say: (text: string) => void outbox.push(text),
    __ask(text: string) {
      listen()
      return JSON.stringify(hear(JSON.parse(text)) ?? null)
    },
    __now: () => now,
    TextEncoder,
    // What translates these files for the bench names functions by it.
    __name: (named: unknown) => named,
    // By this the client's libraries know that promises are the engine's own.
    HermesInternal: { hasPromise: () => true, getRuntimeProperties: () => ({}) },
  }) as vm.Context & World
  world.global = world
  const attempt = (run: () => unknown) => {
    try {
      return Number(run() ?? 0)
    } catch (error) {
      world.__onError(error)
      return 0
    }
  }
  scriptOf('native.js', () => nativeSide).runInContext(world)
  attempt(() => void scriptOf(bundle, () => readFileSync(bundle, 'utf8')).runInContext(world))

  return {
    tell: (message: Told) => void inbox.push(JSON.stringify(message)),
    async run(duration: number) {
      const end = now + duration
      while (now < end) {
        // What promises have left to do comes first, as on phones.
        await new Promise(setImmediate)
        const message = inbox.shift()
        const pause = attempt(() => (message ? world.__hear(message) : world.__tick()))
        listen()
        if (pause && !isBusy()) now = pause < 0 ? end : Math.min(end, now + pause)
      }
    },
    end() {},
  }
}

/** The same in the engine of phones: a program that runs scripts, and passes messages on line by line. Its time is real. */
function startRealEngine(program: string, bundle: string, hear: (message: Said) => unknown, isBusy: () => boolean) {
  const script = `dist/phones/native-${process.pid}.js`
  writeFileSync(script, nativeSide)
  const engine = spawn(program, [script, bundle], { stdio: ['pipe', 'pipe', 'inherit'] })
  const { stdin, stdout } = engine
  // The mall may answer after the end.
  stdin.on('error', () => {})
  const tell = (message: Told) => void stdin.write(`${JSON.stringify(message)}\n`)
  const marks: (() => void)[] = []
  createInterface({ input: stdout }).on('line', line => {
    const message: Said = JSON.parse(line)
    if ('mark' in message) return marks[message.mark]?.()
    const answer = hear(message)
    if ('begin' in message || 'place' in message) stdin.write(`=${JSON.stringify(answer ?? null)}\n`)
  })
  return {
    tell,
    async run(duration: number) {
      // Nobody waits for minutes.
      if (duration > 10_000) tell({ leap: duration })
      else await new Promise(done => setTimeout(done, duration))
      // A slow machine may be behind.
      do await new Promise<void>(done => tell({ mark: marks.push(done) - 1 }))
      while (isBusy())
    },
    end: () => void engine.kill(),
  }
}
