import { useRef, useState } from 'react'
import { RequestError } from '@/core/request'
import { DOUBLE_TAP } from '@/kit/quickTaps'

/**
 * Runs what a press asks for, once: further presses count for nothing until it is done. `busy` says so to the button.
 * The request client has already shown why a request failed, so the action just ends there.
 *
 *     const remove = useAction(async (vehicle: Vehicle) => { … })
 *     <Button disabled={remove.busy} onPress={() => remove.run(vehicle)}>删除</Button>
 *
 * Where a second try may count twice, `isCounted` sees to it that the second of two quick taps is none.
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
    return endQuietly(isCounted ? () => failAfterSecondTap(send) : send).finally(() => {
      running.current = false
      setBusy(false)
    })
  }
  return { run, busy }
}

async function endQuietly<Result>(work: () => Result | Promise<Result>) {
  try {
    return await work()
  } catch (error) {
    if (!(error instanceof RequestError)) throw error
  }
}

/** Work that fails at once is still busy when the second of two quick taps comes. */
export async function failAfterSecondTap<Result>(work: () => Result | Promise<Result>) {
  const secondTapOver = new Promise(resolve => setTimeout(resolve, DOUBLE_TAP))
  try {
    return await work()
  } catch (error) {
    await secondTapOver
    throw error
  }
}
