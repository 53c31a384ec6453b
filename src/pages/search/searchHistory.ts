import { commonData, refresh } from '@/core/commonData'
import { storage } from '@/platform/storage'

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** The words searched for last, the newest first. */
    searchHistory: string[]
  }
}

const KEY = 'searchHistory'
const MOST = 5

/** The words as they are now; the first call of a run fetches them from the phone's store. */
export async function loadSearchHistory() {
  const known = commonData().searchHistory
  if (known) return known
  const words = read(await storage.get(KEY).catch(() => null))
  await refresh('searchHistory', words)
  return words
}

export async function addToSearchHistory(word: string) {
  const words = await loadSearchHistory()
  await save([word, ...words.filter(other => other !== word)].slice(0, MOST))
}

export const clearSearchHistory = () => save([])

async function save(words: string[]) {
  await refresh('searchHistory', words)
  // Without room in the store the words last as long as the run.
  await storage.set(KEY, JSON.stringify(words)).catch(() => undefined)
}

function read(text: string | null): string[] {
  try {
    const words: unknown = JSON.parse(text ?? '[]')
    return Array.isArray(words) ? words.filter(word => typeof word === 'string') : []
  } catch {
    return []
  }
}
