import { useRef, useState } from 'react'
import { Keyboard } from 'react-native'
import { sessionNumber, useCommonData } from '@/core/commonData'
import { requireContent } from '@/core/operations'
import { RequestError } from '@/core/request'
import { notify } from '@/kit/notify'
import { keepEqual } from './keepEqual'
import { backendMessageOf } from './queryClient'
import { useOnFocus } from './useOnFocus'
import { useOnLeave } from './useOnLeave'
import { useOnReturn } from './useOnReturn'

type Ask<State> = (shown?: State) => Promise<State | undefined>

type Options<State> = {
  /**
   * Loads the whole state: on every focus of the page, when the app returns, on `refresh`, and for changes without a `send`.
   * Receives the displayed state. An answer of undefined counts as a failure.
   */
  load: Ask<State>
  /** A new value refetches while the page has focus. */
  loadKey?: unknown
  /** The server stores the changes, as for a cart. After a failed change the state is refetched. */
  isStored?: boolean
}

type Change<State> = {
  /** Optimistic update, shown until the server has answered and undone if the change fails. */
  preview?: (state: State) => State
  /** Sends the change. Receives the displayed state, including this change. */
  send?: Ask<State>
  /** A waiting change is replaced by a newer one with the same key. */
  key?: string
  /** Debounces the change: quick taps with the same key become one request. */
  delay?: number
}

type Task<State> = Change<State> & {
  send: Ask<State>
  /** Resolves when the delay is over. */
  due?: Promise<void>
  flush: () => void
  done: (worked: boolean) => void
}

type Queue<State> = {
  /** The last state from the server, the session it was loaded in, and whether it is still current. */
  held?: State
  session?: number
  isSure: boolean
  answeredAt: number
  sent?: Task<State>
  waiting: Task<State>[]
  running?: Promise<void>
  failures: number
  /** The page is out of view, so changes are sent without delay. */
  isLeft: boolean
}

type Shown<State> = {
  data?: State
  /** The session in which the data was loaded. */
  session?: number
  /** Optimistic changes are shown, so totals may be wrong. */
  isAhead: boolean
  loading: boolean
  failed: boolean
  refusal?: string
}

/**
 * A state that only the server can compute, such as a cart or an order before it is placed. Every change is a request that
 * returns the whole new state.
 *
 *     const cart = useServerRender({ load: getCart, isStored: true })
 *     const worked = await cart.change({ preview: cart => withQuantity(cart, line, 3), send: () => updateQuantity(line, 3) })
 *
 * Requests run one after the other, each based on the previous answer, so they cannot overwrite each other. Waiting changes
 * are sent when the user leaves the page.
 */
export function useServerRender<State>({ load, loadKey, isStored = false }: Options<State>) {
  const [{ data, session: owner, ...progress }, show] = useState<Shown<State>>({ isAhead: false, loading: false, failed: false })
  const { session = 0 } = useCommonData()
  const queue = useRef<Queue<State>>({ isSure: false, answeredAt: 0, waiting: [], failures: 0, isLeft: false })

  const publish = (changes: Partial<Shown<State>> = {}) => {
    const { sent, waiting } = queue.current
    const now = { data: shown(), isAhead: [sent, ...waiting].some(task => task?.preview) }
    show(before => ({ ...before, ...changes, ...now }))
  }

  /** The state that is displayed now, for handlers that may hold an older one. */
  const shown = () => {
    const { held, sent, waiting } = queue.current
    return withPreviews(held, [sent, ...waiting])
  }

  /**
   * Resolves to false if the change failed; the request client has then shown the error. A replaced change resolves like the
   * newer one.
   */
  const change = ({ send = load, key, preview, delay = 0 }: Change<State>) =>
    new Promise<boolean>(resolve => {
      const { current } = queue
      const older = current.waiting.find(task => key && task.key === key)
      const done = (worked: boolean) => {
        older?.done(worked)
        resolve(worked)
      }
      for (const task of current.waiting) task.flush()
      current.waiting = current.waiting.filter(task => task !== older)
      current.waiting.push({ send, key, preview, done, ...timer(current.isLeft ? 0 : delay) })
      publish()
      if (!current.running) current.running = processQueue()
    })

  const refresh = () => change({ key: 'load' })

  const processQueue = async () => {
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
    // Drop the previous user's data.
    if (session !== current.session) Object.assign(current, { session, held: undefined })
    publish({ loading: true })
    // Wait for changes sent by other pages; otherwise this answer might not include them.
    if (isStored && lastChange) await lastChange
    const isStoredChange = isStored && key !== 'load'
    try {
      const answering = send(withPreviews(current.held, [{ preview }]))
      if (isStoredChange) trackChange(answering)
      const state = requireContent(await answering)
      Object.assign(current, { held: keepEqual(current.held, state), isSure: true, answeredAt: Date.now(), sent: undefined })
      publish({ session, loading: false, failed: false })
      return true
    } catch (error) {
      if (!(error instanceof RequestError)) console.error(error)
      // The request client has already reported all other errors.
      else if (error.code === 'request.empty') notify(error.message)
      if (isStored) current.isSure = false
      current.sent = undefined
      publish({ loading: false, failed: true, refusal: backendMessageOf(error) })
      return false
    }
  }

  /**
   * Resolves to the state after all requests have finished. Returns undefined if a change has failed, because the user has
   * not seen the result yet, or if the server cannot be reached. `maxAge`: refetch if the state is older, as it may have
   * been changed elsewhere.
   */
  const settled = async ({ maxAge = Number.POSITIVE_INFINITY } = {}) => {
    const { current } = queue
    const { failures } = current
    for (const task of current.waiting) task.flush()
    await current.running
    if (current.failures !== failures) return undefined
    const isFresh = current.isSure && Date.now() - current.answeredAt <= maxAge
    return isFresh || (await refresh()) ? current.held : undefined
  }

  useOnLeave(isClosing => {
    const { current } = queue
    // Commits the value of a focused input.
    Keyboard.dismiss()
    current.isLeft = true
    for (const task of current.waiting) task.flush()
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

  // Never show one user's data to the next.
  const own = owner === session ? data : undefined
  const { isAhead, failed, refusal } = progress
  const loading = progress.loading || (!own && !failed)
  return { data: own, isAhead, loading, failed, refusal, change, refresh, shown, settled }
}

/** Settles after all changes that are being sent to the server, from any page. */
let lastChange: Promise<unknown> | undefined

/** For a change sent outside of this hook, such as adding goods to the cart. Loading a stored state waits until it has settled. */
export function trackChange<Answer>(change: Promise<Answer>) {
  const settled = Promise.all([lastChange, change.catch(() => {})]).then(() => {
    if (lastChange === settled) lastChange = undefined
  })
  lastChange = settled
  return change
}

const withPreviews = <State>(held: State | undefined, changes: (Pick<Change<State>, 'preview'> | undefined)[]) =>
  held && changes.reduce((state, change) => change?.preview?.(state) ?? state, held)

/** A delay that can be cut short. */
function timer(delay: number) {
  if (!delay) return { flush() {} }
  let flush = () => {}
  const due = new Promise<void>(resolve => {
    const end = setTimeout(resolve, delay)
    flush = () => {
      clearTimeout(end)
      resolve()
    }
  })
  return { due, flush }
}
