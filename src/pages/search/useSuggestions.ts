import { useEffect, useState } from 'react'
import { RequestError } from '@/core/request'
import { getSearchTip, type Suggestion } from '@/shared/search/service'

/**
 * Names of products for what is being typed, once the typing pauses. Only the answer for the newest text counts; until
 * it is there, and if it fails, the former names stay. Nothing is suggested before anything is typed.
 */
export function useSuggestions(typed = '') {
  const [suggestions, suggest] = useState<Suggestion[]>([])
  const text = typed.trim()

  useEffect(() => {
    if (!text) return suggest([])
    let isNewest = true
    const timer = setTimeout(async () => {
      try {
        const answer = await getSearchTip(text)
        if (isNewest) suggest(answer?.data ?? [])
      } catch (error) {
        if (!(error instanceof RequestError)) throw error
      }
    }, PAUSE)
    return () => {
      isNewest = false
      clearTimeout(timer)
    }
  }, [text])

  return suggestions
}

/** Milliseconds. */
const PAUSE = 300
