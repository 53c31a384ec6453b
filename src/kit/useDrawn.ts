import { startTransition, useEffect, useState } from 'react'
import { afterDrawing } from '@/platform/afterDrawing'

/** False until what a component has drawn first can be seen: the rest does not hold it up. */
export function useDrawn(isAtOnce = false) {
  const [isDrawn, setDrawn] = useState(isAtOnce)
  useEffect(() => (isAtOnce ? undefined : afterDrawing(() => startTransition(() => setDrawn(true)))), [])
  return isDrawn
}
