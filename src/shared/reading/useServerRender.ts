import { useRef, useState } from 'react'
import { useCommonData } from '@/core/commonData'
import { RequestError } from '@/core/request'
import { sessionNumber } from '@/core/session'
import { useOnFocus } from './useOnFocus'

type Options<State> = {
  /** Asks for the state as a whole: on every focus of the page, and by `refresh`. Gets what the server answered last. No content is a failure. */
  load: (held?: State) => Promise<State | undefined>
  /** Another value loads anew while the page has focus. */
  loadKey?: unknown
  /** The server keeps what a change does (a cart). After a failed change it is asked what holds. */
  isStored?: boolean
}

type Shown<State> = {
  state?: State
  /** In which it was asked for. */
  session?: number
  busy: boolean
  failed: boolean
}
type Task<State> = { key?: string; send: (held?: State) => Promise<State | undefined>; done: (worked: boolean) => void }
type Queue<State> = {
  tasks: Task<State>[]
  running?: Promise<void>
  held?: State
  /** Whether the server has said that it still holds this. */
  isSure: boolean
  answeredAt: number
  /** How many changes have failed so far. */
  refusals: number
}

/**
 * A state that only the server works out: a cart, an order before it is placed. Every change is a request that answers
 * with the whole state anew, and the page shows nothing but such answers.
 *
 *     const cart = useServerRender({ load: getCart, isStored: true })
 *     const worked = await cart.change(held => updateQuantity(line, 3), `quantity ${line.id}`)
 *
 * Requests go out one after the other, each made from the answer before it, so none undoes another and no late answer
 * overwrites a newer one. A request that still waits gives way to a newer one with the same key.
 */
export function useServerRender<State>({ load, loadKey, isStored = false }: Options<State>) {
  const [{ state, session: asked, ...progress }, show] = useState<Shown<State>>({ busy: false, failed: false })
  const { session } = useCommonData()
  const queue = useRef<Queue<State>>({ tasks: [], isSure: false, answeredAt: 0, refusals: 0 })

  /** False when it failed; the request client has said why. A request that gave way has the outcome of the newer one. */
  const change = (send: Task<State>['send'], key?: string) =>
    new Promise<boolean>(done => {
      const { current } = queue
      const older = current.tasks.find(task => key && task.key === key)
      current.tasks = current.tasks.filter(task => task !== older)
      current.tasks.push({
        key,
        send,
        done: worked => {
          older?.done(worked)
          done(worked)
        },
      })
      if (!current.running) current.running = work()
    })

  const refresh = () => change(load, 'load')

  const work = async () => {
    const { current } = queue
    show(before => ({ ...before, busy: true }))
    for (let task = current.tasks.shift(); task; task = current.tasks.shift()) {
      const worked = await answer(task)
      if (!worked && task.key !== 'load') {
        current.refusals++
        if (isStored && !current.tasks.length) await answer({ send: load })
      }
      task.done(worked)
    }
    current.running = undefined
    show(before => ({ ...before, busy: false }))
  }

  const answer = async ({ send }: Pick<Task<State>, 'send'>) => {
    const { current } = queue
    const session = sessionNumber()
    try {
      const state = await send(current.held)
      if (state === undefined) throw new RequestError('request.empty', '没有收到商城的答复')
      current.held = state
      current.isSure = true
      current.answeredAt = Date.now()
      show({ state, session, busy: true, failed: false })
      return true
    } catch (error) {
      if (!(error instanceof RequestError)) console.error(error)
      if (isStored) current.isSure = false
      show(before => ({ ...before, failed: true }))
      return false
    }
  }

  /**
   * What holds once every request has been answered, to go on with. Nothing when a change has failed meanwhile: the user
   * has not seen yet what holds in its place. Nothing either while the server cannot say.
   */
  const settled = async () => {
    const { current } = queue
    const { refusals } = current
    await current.running
    if (current.refusals !== refusals) return undefined
    if (!current.isSure) await refresh()
    return current.isSure ? current.held : undefined
  }

  /** What the server holds now: it may have been changed elsewhere since it answered. */
  const latest = async () => {
    const { current } = queue
    if (Date.now() - current.answeredAt > FRESH) await refresh()
    return current.isSure ? current.held : undefined
  }

  useOnFocus(() => void refresh(), `${session} ${loadKey}`)

  /** What one user has read is not shown to the next. */
  return { ...progress, state: asked === session ? state : undefined, change, refresh, settled, latest }
}

const FRESH = 3000
