import { useRef, useState } from 'react'
import { RequestError } from '@/core/request'

/**
 * Runs what a press asks for, once: further presses count for nothing until it is done. `busy` says so to the button.
 * The request client has already shown why a request failed, so the action just ends there.
 *
 *     const remove = useAction(async (vehicle: Vehicle) => { … })
 *     <Button disabled={remove.busy} onPress={() => remove.run(vehicle)}>删除</Button>
 */
export function useAction<Args extends unknown[], Result>(work: (...args: Args) => Result | Promise<Result>) {
  const [busy, setBusy] = useState(false)
  const running = useRef(false)

  const run = async (...args: Args): Promise<Result | undefined> => {
    if (running.current) return
    running.current = true
    setBusy(true)
    return attempt(() => work(...args)).finally(() => {
      running.current = false
      setBusy(false)
    })
  }
  return { run, busy }
}

async function attempt<Result>(work: () => Result | Promise<Result>) {
  try {
    return await work()
  } catch (error) {
    if (!(error instanceof RequestError)) throw error
  }
}
