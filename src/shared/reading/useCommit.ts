import { NavigationRouteContext } from '@react-navigation/native'
import { useContext, useEffect, useRef } from 'react'
import { NavigationService } from '@/core/navigation'
import { isDefiniteFailure, RequestError } from '@/core/request'
import { hasSessionExpired, isSameUser, lastUserId } from '@/core/session'
import { notify } from '@/kit/notify'
import { confirm, errorModal } from '@/shared/dialogs/dialogs'
import { useIsShown } from '@/shared/page/useLeave'
import { backendMessageOf, toStableJson } from './queryClient'
import { delayEarlyFailure } from './useAction'

type Options<Draft, Done> = {
  /** Used in messages: "提交订单". */
  name: string
  /** The request must have the `isCommit` option (see `commitOptions`). */
  send: (draft: Draft) => Promise<Done | undefined>
  /**
   * Looks up a draft whose response was lost. Returns undefined if the backend does not have it, and throws if that is
   * unknown. Omit it if the backend offers no way to look.
   */
  find?: (draft: Draft) => Promise<Done | undefined>
  /** The part of the draft that the user has entered. Defaults to the whole draft. */
  userInput?: (draft: Draft) => unknown
  /** The page where the user can check the result. */
  resultPage?: string
  /** Sending it again has no further effect (bids, for example), so a retry needs no confirmation. */
  isIdempotent?: boolean
  /** Identifies the subject of the request besides the page's parameters, as in `useDraft`. */
  of?: unknown
}

/** A draft whose response was lost. `isLate`: the request timed out, so the backend may still be processing it. */
type LostDraft<Draft> = { draft: Draft; isLate: boolean }

/** The lost drafts of pages that the sign-in page has replaced. These pages open again after signing in. */
const interrupted = new Map<string, { current: readonly LostDraft<unknown>[] }>()

type Outcome<Done> = { isKnown: boolean; done?: Done }

/**
 * Sends a request that must not run twice, such as an order or a payment. Only an explicit rejection by the backend counts
 * as failed. After any other error it looks up the result, and again before another try. If the result stays unknown, the user
 * decides whether to try again.
 *
 *     const place = useCommit({ name: '提交订单', send: createOrder, find: findPlacedOrder })
 *     const order = await place(draft)
 *
 * Throws if there is no result, after telling the user why. After a definite failure (`isDefiniteFailure`), nothing was done.
 */
export function useCommit<Draft, Done>(options: Options<Draft, Done>) {
  const { name, send, find, userInput = wholeDraft, resultPage = '我的订单', isIdempotent = false } = options
  const isShown = useIsShown()
  const page = useContext(NavigationRouteContext) ?? NavigationService.getCurrentNav()
  const keyOf = () => toStableJson([lastUserId(), name, page?.name, page?.params, options.of])
  const lost = useRef((interrupted.get(keyOf())?.current ?? []) as readonly LostDraft<Draft>[])
  /** The user whose draft is being checked, sent or looked up. */
  const sender = useRef<number>(undefined)
  useEffect(() => {
    interrupted.delete(keyOf())
    return () => {
      if (hasSessionExpired()) interrupted.set(keyOf(), lost)
      // Impatient users leave the page and start again.
      else if (sender.current && sender.current === lastUserId()) notify(`正在${name}，结果请稍后查看“${resultPage}”`)
    }
  }, [])
  const isSame = (one: Draft, other: Draft) => toStableJson(userInput(one)) === toStableJson(userInput(other))

  const lookUp = async (draft: Draft, isLate: boolean): Promise<Outcome<Done>> => {
    if (!find) return { isKnown: false }
    return find(draft).then(
      done => ({ isKnown: !!done || !isLate, done }),
      () => ({ isKnown: false }),
    )
  }

  const findLostOne = async (now: Draft): Promise<Outcome<Done>> => {
    let isKnown = true
    for (const { draft, isLate } of lost.current) {
      const outcome = await lookUp(draft, isLate)
      if (outcome.done) {
        // Changes made since then are not part of the completed request.
        if (!isSame(draft, now)) {
          await new Promise<void>(read => errorModal(`上次${name}已成功`, '之后修改的内容未生效，请核对', read))
        }
        return outcome
      }
      if (!outcome.isKnown) isKnown = false
    }
    return { isKnown }
  }

  const commit = async (draft: Draft) => {
    if (!(await isSameUser())) throw userChanged()
    // A raised bid replaces the lost one.
    if (isIdempotent) lost.current = lost.current.map(({ isLate }) => ({ draft, isLate }))
    let earlier: Outcome<Done> = isIdempotent ? { isKnown: true } : await findLostOne(draft)
    if (earlier.done) return earlier.done
    if (!earlier.isKnown) {
      // The user may have left the page, or the lookup has opened the sign-in page.
      const mayRepeat = isShown() && (await confirm(`确定再次${name}吗？`, `上次可能已成功，请先查看“${resultPage}”`, again))
      if (!mayRepeat) {
        throw new RequestError('commit.unknown', `暂时无法确认是否已${name}`)
      }
      // The result may have become available while the user was reading.
      earlier = await findLostOne(draft)
      if (earlier.done) return earlier.done
    }
    return send(draft).catch(async error => {
      const isDefinite = isDefiniteFailure(error)
      if (!isDefinite) {
        // If the result is known, the backend has none of the earlier drafts.
        const others = earlier.isKnown ? [] : lost.current
        const equal = others.find(one => isSame(one.draft, draft))
        const isLate = !!equal?.isLate || isTimeout(error)
        lost.current = [...others.filter(one => one !== equal), { draft: equal?.draft ?? draft, isLate }]
      }
      // A phone that changes its network loses the connection at once, while the backend may still be processing the request.
      // Users who are told too early that it has failed try again, and then order twice.
      const isPending = find && !isDefinite && !hasResponse(error)
      if (isPending) await pause(3000)
      // The second try may have been rejected because the first one succeeded.
      let outcome = await findLostOne(draft)
      if (isPending && !isIdempotent && outcome.isKnown && !outcome.done) {
        await pause(7000)
        outcome = await findLostOne(draft)
      }
      const { isKnown, done } = outcome
      if (done) return done
      if (isDefinite && (isKnown || !find)) throw error
      if (isKnown) throw notifyFailure(backendMessageOf(error) ?? `${name}失败，请重试`, true)
      throw notifyFailure(`暂时无法确认是否已${name}，请${find ? '稍后重试，或' : ''}查看“${resultPage}”`)
    })
  }
  return (draft: Draft) =>
    delayEarlyFailure(async () => {
      const buyer = lastUserId()
      sender.current = buyer
      const done = await commit(draft).finally(() => {
        sender.current = undefined
      })
      // The result does not concern a user who has signed in since.
      if (buyer && buyer !== lastUserId()) throw userChanged()
      // The next call is a new request.
      lost.current = []
      return done
    })
}

const pause = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds))

const hasResponse = (error: unknown) => error instanceof RequestError && !!error.status

/** A timeout of the client or of a gateway in front of the backend. */
const isTimeout = (error: unknown) => error instanceof RequestError && (error.code === 'request.timeout' || error.status === 504)

const userChanged = () => new RequestError('user.changed', '登录账号已切换')

const wholeDraft = (draft: unknown) => draft
const again = { okText: '再试一次' }

function notifyFailure(message: string, isDefinite = false) {
  // Replaces the notice about the failed lookup.
  notify(message)
  return new RequestError('commit.failed', message, isDefinite)
}
