import { useRef } from 'react'
import { RequestError } from '@/core/request'
import { isStillServed } from '@/core/session'

/**
 * Sends what must not happen twice: an order, a payment. When nobody knows what has become of it, `find` looks whether the
 * mall has it after all, at once and again before another try. Gives nothing while that stays open.
 *
 *     const place = useCommit(createOrder, findPlacedOrder)
 *     const order = await place(draft)
 */
export function useCommit<Draft, Done>(send: (draft: Draft) => Promise<Done>, find: () => Promise<Done | undefined>) {
  const isOpen = useRef(false)

  return async (draft: Draft) => {
    if (!(await isStillServed())) throw new RequestError('user.changed', '登录账号已变更')
    const found = isOpen.current ? await find() : undefined
    if (found) return found
    try {
      return await send(draft)
    } catch (error) {
      isOpen.current = error instanceof RequestError && !error.isRefusal
      if (!isOpen.current) throw error
      return find().catch(() => undefined)
    }
  }
}
