import { refresh } from '@/core/commonData'

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** Recent searches, newest first. Kept until the app restarts or another user signs in. */
    searchHistory: string[]
  }
}

const MAX_ENTRIES = 5

export const addToSearchHistory = (word: string) =>
  refresh('searchHistory', (words = []) => [word, ...words.filter(other => other !== word)].slice(0, MAX_ENTRIES))

export const clearSearchHistory = () => refresh('searchHistory', [])
