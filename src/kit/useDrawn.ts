import { startTransition, useEffect, useState } from 'react'

/** False until what a component has drawn first can be seen: the rest does not hold it up. */
export function useDrawn(isAtOnce = false) {
  const [isDrawn, setDrawn] = useState(isAtOnce)
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => startTransition(() => setDrawn(true)))
    })
    return () => {
      cancelAnimationFrame(frame)
      clearTimeout(timer)
    }
  }, [])
  return isDrawn
}
