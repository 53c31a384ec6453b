import { useRef, useState } from 'react'
import { RequestError } from '@/core/request'
import { DOUBLE_TAP } from '@/kit/layers/floating'

/**
 * Runs what a press asks for, once: further presses count for nothing until it is done. `busy` says so to the button.
 * The request client has already shown why a request failed, so the action just ends there; the second of two quick taps
 * is no second try.
 *
 *     const remove = useAction(async (vehicle: Vehicle) => { … })
 *     <Button disabled={remove.busy} onPress={() => remove.run(vehicle)}>删除</Button>
 */
export function useAction<Args extends unknown[], Result>(work: (...args: Args) => Result | Promise<Result>) {
  const [busy, setBusy] = useState(false)
  const running = useRef(false)
  const failed = useRef<{ at: number; args: Args }>(undefined)

  const run = async (...args: Args): Promise<Result | undefined> => {
    const at = Date.now()
    const isSecondTap = failed.current && at - failed.current.at < DOUBLE_TAP && isSame(args, failed.current.args)
    if (running.current || isSecondTap) return
    running.current = true
    setBusy(true)
    try {
      return await work(...args)
    } catch (error) {
      failed.current = { at, args }
      if (!(error instanceof RequestError)) throw error
    } finally {
      running.current = false
      setBusy(false)
    }
  }
  return { run, busy }
}

const isSame = (one: unknown[], other: unknown[]) => one.every((value, index) => Object.is(value, other[index]))
