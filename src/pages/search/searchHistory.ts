import { refresh } from '@/core/commonData'

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** The words searched for last, the newest first. They last as long as the run, and are gone when somebody else signs in. */
    searchHistory: string[]
  }
}

const MOST = 5

export const addToSearchHistory = (word: string) =>
  refresh('searchHistory', (words = []) => [word, ...words.filter(other => other !== word)].slice(0, MOST))

export const clearSearchHistory = () => refresh('searchHistory', [])
