import { spawn } from 'node:child_process'
import { readFileSync, writeFileSync } from 'node:fs'
import { createInterface } from 'node:readline'
import vm from 'node:vm'
import type { MessageFromClient, MessageToClient } from './messages'
import { installNativeModules } from './native'

type World = { __hear(text: string): void; __tick(): number; __onError(error: unknown): void }

const nativeSide = `(${installNativeModules})()`

const scripts = new Map<string, vm.Script>()
function scriptOf(name: string, read: () => string) {
  const script = scripts.get(name) ?? new vm.Script(read(), { filename: name })
  scripts.set(name, script)
  return script
}

/**
 * Runs the client's code in a separate context within this process. Its clock advances only in `run`, and stops while the backend
 * is busy. Tests therefore run at full speed, and do not depend on the speed of the machine.
 */
export function startEngine(bundle: string, onMessage: (message: MessageFromClient) => unknown, isBusy: () => boolean) {
  if (process.env.PHONE_ENGINE) return startRealEngine(process.env.PHONE_ENGINE, bundle, onMessage, isBusy)
  let now = Date.now()
  const inbox: string[] = []
  const outbox: string[] = []
  const listen = () => {
    for (let text = outbox.shift(); text; text = outbox.shift()) onMessage(JSON.parse(text))
  }
  const world = vm.createContext({
    __say: (text: string) => void outbox.push(text),
    __ask(text: string) {
      listen()
      return JSON.stringify(onMessage(JSON.parse(text)) ?? null)
    },
    __now: () => now,
    TextEncoder,
    // The bundler used for the benchmark calls this to name functions.
    __name: (named: unknown) => named,
    // Tells the client's libraries that the engine has native promises.
    HermesInternal: { hasPromise: () => true, getRuntimeProperties: () => ({}) },
  }) as vm.Context & World
  world.global = world
  const runSafely = (run: () => unknown) => {
    try {
      return Number(run() ?? 0)
    } catch (error) {
      world.__onError(error)
      return 0
    }
  }
  scriptOf('native.js', () => nativeSide).runInContext(world)
  runSafely(() => void scriptOf(bundle, () => readFileSync(bundle, 'utf8')).runInContext(world))

  return {
    tell: (message: MessageToClient) => void inbox.push(JSON.stringify(message)),
    async run(duration: number) {
      const end = now + duration
      while (now < end) {
        // Promise callbacks run first, as on phones.
        await new Promise(setImmediate)
        const message = inbox.shift()
        const pause = runSafely(() => (message ? world.__hear(message) : world.__tick()))
        listen()
        if (pause && !isBusy()) now = pause < 0 ? end : Math.min(end, now + pause)
      }
    },
    end() {},
  }
}

/** The same with the real engine of phones: a program that runs scripts and exchanges messages line by line, in real time. */
function startRealEngine(
  program: string,
  bundle: string,
  onMessage: (message: MessageFromClient) => unknown,
  isBusy: () => boolean,
) {
  const script = `dist/phones/native-${process.pid}.js`
  writeFileSync(script, nativeSide)
  const engine = spawn(program, [script, bundle], { stdio: ['pipe', 'pipe', 'inherit'] })
  const { stdin, stdout } = engine
  // The backend may still respond after the engine has ended.
  stdin.on('error', () => {})
  const send = (message: MessageToClient) => void stdin.write(`${JSON.stringify(message)}\n`)
  const marks: (() => void)[] = []
  createInterface({ input: stdout }).on('line', line => {
    const message: MessageFromClient = JSON.parse(line)
    if ('mark' in message) return marks[message.mark]?.()
    const answer = onMessage(message)
    if ('begin' in message || 'place' in message) stdin.write(`=${JSON.stringify(answer ?? null)}\n`)
  })
  return {
    tell: send,
    async run(duration: number) {
      // Skips long waits.
      if (duration > 10_000) send({ leap: duration })
      else await new Promise(done => setTimeout(done, duration))
      // The engine may be behind on a slow machine.
      do await new Promise<void>(done => send({ mark: marks.push(done) - 1 }))
      while (isBusy())
    },
    end: () => void engine.kill(),
  }
}
