import { useEffect, useState } from 'react'
import { RequestError } from '@/core/request'
import { getSearchTip, type Suggestion } from '@/shared/search/service'

/**
 * Suggests product names once the user pauses typing. Ignores outdated responses, and keeps the previous names while loading and
 * after a failure.
 */
export function useSuggestions(typed = '') {
  const [suggestions, setSuggestions] = useState<Suggestion[]>([])
  const text = typed.trim()

  useEffect(() => {
    if (!text) return setSuggestions([])
    let isNewest = true
    const timer = setTimeout(async () => {
      try {
        const answer = await getSearchTip(text)
        if (isNewest) setSuggestions(answer?.data ?? [])
      } catch (error) {
        if (!(error instanceof RequestError)) throw error
      }
    }, DEBOUNCE)
    return () => {
      isNewest = false
      clearTimeout(timer)
    }
  }, [text])

  return suggestions
}

/** Milliseconds. */
const DEBOUNCE = 300
