import { startTransition, useEffect, useState } from 'react'
import { afterPaint } from '@/platform/afterPaint'

/** False until the first render has been painted, so that expensive content can wait for it. */
export function useHasPainted(isAtOnce = false) {
  const [isDrawn, setDrawn] = useState(isAtOnce)
  useEffect(() => (isAtOnce ? undefined : afterPaint(() => startTransition(() => setDrawn(true)))), [])
  return isDrawn
}
