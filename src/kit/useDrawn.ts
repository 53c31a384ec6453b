import { startTransition, useEffect, useState } from 'react'
import { afterDrawing } from '@/platform/afterDrawing'

/** False until the first render has been painted, so that expensive content can wait for it. */
export function useDrawn(isAtOnce = false) {
  const [isDrawn, setDrawn] = useState(isAtOnce)
  useEffect(() => (isAtOnce ? undefined : afterDrawing(() => startTransition(() => setDrawn(true)))), [])
  return isDrawn
}
