import { useRef, useState } from 'react'
import { Keyboard } from 'react-native'
import { sessionNumber, useCommonData } from '@/core/commonData'
import { answered } from '@/core/operations'
import { RequestError } from '@/core/request'
import { notify } from '@/kit/notify'
import { keepEqual } from './keepEqual'
import { refusalOf } from './queryClient'
import { useOnFocus } from './useOnFocus'
import { useOnLeave } from './useOnLeave'
import { useOnReturn } from './useOnReturn'

type Ask<State> = (shown?: State) => Promise<State | undefined>

type Options<State> = {
  /**
   * Asks for the state as a whole: on every focus of the page, when the app comes back, by `refresh`, and for changes that
   * have no request of their own. Gets what is shown. An answer without content is a failure.
   */
  load: Ask<State>
  /** Another value loads anew while the page has focus. */
  loadKey?: unknown
  /** The server keeps what a change does (a cart). After a failed change it is asked what holds. */
  isStored?: boolean
}

type Change<State> = {
  /** What it will look like: shown until the server has answered, and taken back when it fails. */
  preview?: (state: State) => State
  /** Asks for the change. Gets the state as it is shown, with this change. */
  send?: Ask<State>
  /** While it waits, it gives way to a newer one with the same key. */
  key?: string
  /** Milliseconds in which a newer one may take its place: quick presses become one request. */
  delay?: number
}

type Task<State> = Change<State> & {
  send: Ask<State>
  /** What it waits for. */
  due?: Promise<void>
  hasten: () => void
  done: (worked: boolean) => void
}

type Queue<State> = {
  /** What the server has answered last, to whom, and whether it still holds that. */
  held?: State
  session?: number
  isSure: boolean
  answeredAt: number
  sent?: Task<State>
  waiting: Task<State>[]
  running?: Promise<void>
  /** How many changes have failed so far. */
  failures: number
  /** Nobody looks at the page: no further press will come. */
  isLeft: boolean
}

type Shown<State> = {
  data?: State
  /** In which it was asked for. */
  session?: number
  /** Changes are shown that the server has not worked out yet: sums may be wrong. */
  isAhead: boolean
  loading: boolean
  failed: boolean
  refusal?: string
}

/**
 * A state that only the server works out: a cart, an order before it is placed. Every change is a request that answers
 * with the whole state anew.
 *
 *     const cart = useServerRender({ load: getCart, isStored: true })
 *     const worked = await cart.change({ preview: cart => withQuantity(cart, line, 3), send: () => updateQuantity(line, 3) })
 *
 * Requests go out one after the other, each made from the answer before it, so none undoes another and no late answer
 * overwrites a newer one. What still waits when the page is left goes out then.
 */
export function useServerRender<State>({ load, loadKey, isStored = false }: Options<State>) {
  const [{ data, session: asked, ...progress }, show] = useState<Shown<State>>({ isAhead: false, loading: false, failed: false })
  const { session = 0 } = useCommonData()
  const queue = useRef<Queue<State>>({ isSure: false, answeredAt: 0, waiting: [], failures: 0, isLeft: false })

  const publish = (changes: Partial<Shown<State>> = {}) => {
    const { sent, waiting } = queue.current
    const now = { data: shown(), isAhead: [sent, ...waiting].some(task => task?.preview) }
    show(before => ({ ...before, ...changes, ...now }))
  }

  /** What the user sees at this moment, for a handler that has waited since the page was drawn. */
  const shown = () => {
    const { held, sent, waiting } = queue.current
    return withPreviews(held, [sent, ...waiting])
  }

  /** False when it failed; the request client has said why. A change that gave way has the outcome of the newer one. */
  const change = ({ send = load, key, preview, delay = 0 }: Change<State>) =>
    new Promise<boolean>(resolve => {
      const { current } = queue
      const older = current.waiting.find(task => key && task.key === key)
      const done = (worked: boolean) => {
        older?.done(worked)
        resolve(worked)
      }
      for (const task of current.waiting) task.hasten()
      current.waiting = current.waiting.filter(task => task !== older)
      current.waiting.push({ send, key, preview, done, ...timer(current.isLeft ? 0 : delay) })
      publish()
      if (!current.running) current.running = work()
    })

  const refresh = () => change({ key: 'load' })

  const work = async () => {
    const { current } = queue
    for (let task = current.waiting[0]; task; task = current.waiting[0]) {
      if (task.due) await task.due
      if (task !== current.waiting[0]) continue
      current.sent = current.waiting.shift()
      const worked = await answer(task)
      if (!worked && task.key !== 'load') {
        current.failures++
        if (isStored && !current.waiting.length) await answer({ key: 'load', send: load })
      }
      task.done(worked)
    }
    current.running = undefined
  }

  const answer = async ({ key, send, preview }: Pick<Task<State>, 'key' | 'send' | 'preview'>) => {
    const { current } = queue
    const session = sessionNumber()
    // The next user begins anew.
    if (session !== current.session) Object.assign(current, { session, held: undefined })
    publish({ loading: true })
    // What another page has just changed would be missing in an answer that overtakes it.
    if (isStored && lastChange) await lastChange
    const isStoredChange = isStored && key !== 'load'
    try {
      const answering = send(withPreviews(current.held, [{ preview }]))
      if (isStoredChange) keepInMind(answering)
      const state = answered(await answering)
      Object.assign(current, { held: keepEqual(current.held, state), isSure: true, answeredAt: Date.now(), sent: undefined })
      publish({ session, loading: false, failed: false })
      return true
    } catch (error) {
      if (!(error instanceof RequestError)) console.error(error)
      // Of all else the request client has told.
      else if (error.code === 'request.empty') notify(error.message)
      if (isStored) current.isSure = false
      current.sent = undefined
      publish({ loading: false, failed: true, refusal: refusalOf(error) })
      return false
    }
  }

  /**
   * What holds once every request has been answered, to go on with. Nothing when a change has failed meanwhile: the user
   * has not seen yet what holds in its place. Nothing either while the server cannot say. `maxAge`: the server is asked
   * again when its answer is older, as the state may have been changed elsewhere.
   */
  const settled = async ({ maxAge = Number.POSITIVE_INFINITY } = {}) => {
    const { current } = queue
    const { failures } = current
    for (const task of current.waiting) task.hasten()
    await current.running
    if (current.failures !== failures) return undefined
    const isFresh = current.isSure && Date.now() - current.answeredAt <= maxAge
    return isFresh || (await refresh()) ? current.held : undefined
  }

  useOnLeave(isClosing => {
    const { current } = queue
    // What stands in a field counts, too.
    Keyboard.dismiss()
    current.isLeft = true
    for (const task of current.waiting) task.hasten()
    if (!isClosing) return
    const state = shown()
    for (const task of current.waiting.splice(0)) {
      task.send(state).then(
        () => task.done(true),
        () => task.done(false),
      )
    }
  })
  useOnReturn(() => {
    queue.current.isLeft = false
    void refresh()
  })

  useOnFocus(() => {
    queue.current.isLeft = false
    void refresh()
  }, `${session} ${loadKey}`)

  // What one user has read is not shown to the next.
  const own = asked === session ? data : undefined
  const { isAhead, failed, refusal } = progress
  const loading = progress.loading || (!own && !failed)
  return { data: own, isAhead, loading, failed, refusal, change, refresh, shown, settled }
}

/** On its way to a server that keeps it, whichever page has asked for it. */
let lastChange: Promise<unknown> | undefined
function keepInMind(change: Promise<unknown>) {
  const forget = () => {
    if (lastChange === settled) lastChange = undefined
  }
  const settled = change.then(forget, forget)
  lastChange = settled
}

const withPreviews = <State>(held: State | undefined, changes: (Pick<Change<State>, 'preview'> | undefined)[]) =>
  held && changes.reduce((state, change) => change?.preview?.(state) ?? state, held)

/** A wait that can be cut short. */
function timer(delay: number) {
  if (!delay) return { hasten() {} }
  let hasten = () => {}
  const due = new Promise<void>(resolve => {
    const end = setTimeout(resolve, delay)
    hasten = () => {
      clearTimeout(end)
      resolve()
    }
  })
  return { due, hasten }
}
