import { useRef } from 'react'
import { isNo, RequestError } from '@/core/request'
import { isStillServed, pagesOwner } from '@/core/session'
import { notify } from '@/kit/notify'
import { confirm, errorModal } from '@/shared/dialogs/dialogs'
import { refusalOf, writeDown } from './queryClient'
import { failAfterSecondTap } from './useAction'

type Options<Draft, Done> = {
  /** What it is called when it is spoken of: "订单提交". */
  name: string
  /** Its request says `isCommit`, as the options `once` do. */
  send: (draft: Draft) => Promise<Done | undefined>
  /**
   * What has become of a draft whose answer was lost; nothing when the mall does not have it. Fails while nobody can tell.
   * Left out where the mall shows nothing of it.
   */
  find?: (draft: Draft) => Promise<Done | undefined>
  /** What of a draft its user can correct, where it holds more. */
  typed?: (draft: Draft) => unknown
  /** The page where the user can see for himself. */
  seenAt?: string
  /** The same counts once, however often it is sent: so it is with bids. Nobody need ask before another try. */
  isRepeatable?: boolean
}

type Outcome<Done> = { isKnown: boolean; done?: Done }

/**
 * Sends what must not happen twice: an order, a payment. Only the mall's own refusal is a "no". After anything else the mall
 * is asked what has become of it, at once and again before another try. While it cannot tell, the user is told that the
 * outcome is unknown, and decides himself whether to try again.
 *
 *     const place = useCommit({ name: '订单提交', send: createOrder, find: findPlacedOrder })
 *     const order = await place(draft)
 *
 * Fails when there is nothing to go on with, and has told the user why: with a refusal when it is certain that nothing
 * was done.
 */
export function useCommit<Draft, Done>(options: Options<Draft, Done>) {
  const { name, send, find, typed = whole, seenAt = '我的订单', isRepeatable = false } = options
  /** `isLate`: the mall may still be at it, so that what cannot be found may come yet. */
  const lost = useRef<{ draft: Draft; isLate: boolean }>(undefined)

  const look = async (now: Draft): Promise<Outcome<Done>> => {
    if (!lost.current) return { isKnown: true }
    if (!find) return { isKnown: false }
    const { draft, isLate } = lost.current
    return find(draft).then(
      async done => {
        // Whoever has corrected something since would take that for done as well.
        if (done && writeDown(typed(draft)) !== writeDown(typed(now))) {
          await new Promise<void>(read => errorModal(`上次${name}已成功`, '此后如有修改，未包含在内，请核对。', read))
        }
        return { isKnown: !!done || !isLate, done }
      },
      () => ({ isKnown: false }),
    )
  }

  const commit = async (draft: Draft) => {
    if (!(await isStillServed())) throw userChanged()
    // The bid that is raised takes the place of the one that was lost.
    if (isRepeatable && lost.current) lost.current = { ...lost.current, draft }
    const earlier: Outcome<Done> = isRepeatable ? { isKnown: true } : await look(draft)
    if (earlier.done) return earlier.done
    if (!earlier.isKnown) {
      if (!(await confirm(`上次${name}结果未知`, `可能已经成功，请先到${seenAt}中查看。`, again))) {
        throw new RequestError('commit.unknown', `${name}结果未知`)
      }
      // While he was reading the answer may have come into sight.
      const { done } = await look(draft)
      if (done) return done
    }
    return send(draft).catch(async error => {
      const isRefusal = isNo(error)
      if (!isRefusal) lost.current = { draft, isLate: isTimeout(error) }
      // A refusal of the second try may well be due to the first.
      const { isKnown, done } = await look(draft)
      if (done) return done
      if (isRefusal && (isKnown || !find)) throw error
      if (isKnown) throw told(refusalOf(error) ?? `${name}未成功，请重试`, true)
      throw told(`${name}结果未知，请${find ? '稍后重试，或' : ''}到${seenAt}中查看`)
    })
  }
  return (draft: Draft) =>
    failAfterSecondTap(async () => {
      const buyer = pagesOwner()
      const done = await commit(draft)
      // It does not concern who has signed in meanwhile.
      if (buyer && buyer !== pagesOwner()) throw userChanged()
      // What comes now is another one.
      lost.current = undefined
      return done
    })
}

/** Of the client's own patience, or of a gateway's before the mall. */
const isTimeout = (error: unknown) => error instanceof RequestError && (error.code === 'request.timeout' || error.status === 504)

const userChanged = () => new RequestError('user.changed', '登录账号已变更')

const whole = (draft: unknown) => draft
const again = { okText: '再试一次' }

function told(message: string, isRefusal = false) {
  // Why the mall could not be asked may just have been said, and would take its place.
  notify(message)
  return new RequestError('commit.failed', message, isRefusal)
}
