import { useRef, useState } from 'react'
import { RequestError } from '@/core/request'
import { DOUBLE_TAP } from '@/kit/quickTaps'

/**
 * Runs an async action and ignores further taps until it has finished; `busy` tells the button. If a request fails, the
 * action just ends: the request client has already shown the error.
 *
 *     const remove = useAction(async (vehicle: Vehicle) => { … })
 *     <Button disabled={remove.busy} onPress={() => remove.run(vehicle)}>删除</Button>
 *
 * Set `isCounted` if a retry could count twice: a double tap then runs the action only once, even if it fails at once.
 */
export function useAction<Args extends unknown[], Result>(
  work: (...args: Args) => Result | Promise<Result>,
  { isCounted = false } = {},
) {
  const [busy, setBusy] = useState(false)
  const running = useRef(false)

  const run = async (...args: Args): Promise<Result | undefined> => {
    if (running.current) return
    running.current = true
    setBusy(true)
    const send = () => work(...args)
    return ignoreRequestErrors(isCounted ? () => delayEarlyFailure(send) : send).finally(() => {
      running.current = false
      setBusy(false)
    })
  }
  return { run, busy }
}

async function ignoreRequestErrors<Result>(work: () => Result | Promise<Result>) {
  try {
    return await work()
  } catch (error) {
    if (!(error instanceof RequestError)) throw error
  }
}

/** Delays a quick failure until the second tap of a double tap is over, so that the tap is ignored. */
export async function delayEarlyFailure<Result>(work: () => Result | Promise<Result>) {
  const secondTapOver = new Promise(resolve => setTimeout(resolve, DOUBLE_TAP))
  try {
    return await work()
  } catch (error) {
    await secondTapOver
    throw error
  }
}
