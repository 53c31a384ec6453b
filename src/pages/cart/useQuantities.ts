import { useRef, useState } from 'react'
import { quantityFor } from './lineQuantity'
import type { CartLine } from './service'

type Wish = { line: CartLine; shown: number; timer?: ReturnType<typeof setTimeout> }

/**
 * The quantities that the buyer has set and the server has not confirmed yet. Quick presses become one request; the line
 * shows what was pressed until its answer is there, and what the server holds after that.
 */
export function useQuantities(send: (line: CartLine, quantity: number) => Promise<boolean>) {
  const [wishes, setWishes] = useState<Readonly<Record<number, Wish>>>({})
  const waiting = useRef(new Map<number, Wish>())

  const set = (line: CartLine, shown: number) => {
    clearTimeout(waiting.current.get(line.id)?.timer)
    const wish: Wish = { line, shown }
    wish.timer = setTimeout(() => submit(wish), 500)
    waiting.current.set(line.id, wish)
    setWishes(all => ({ ...all, [line.id]: wish }))
  }

  const submit = async (wish: Wish) => {
    const { line, shown, timer } = wish
    clearTimeout(timer)
    waiting.current.delete(line.id)
    const quantity = quantityFor(line, shown)
    if (quantity) await send(line, quantity)
    setWishes(({ [line.id]: newest, ...others }) => (newest && newest !== wish ? { ...others, [line.id]: newest } : others))
  }

  return {
    /** What the stepper of a line shows, while that is not what the server holds. */
    shown: (line: CartLine) => wishes[line.id]?.shown,
    set,
    /** Sends at once what still waits for further presses. */
    sendAll: () => {
      for (const wish of [...waiting.current.values()]) void submit(wish)
    },
  }
}
