import { storage } from '@/platform/storage'

/** Recent searches of a list, newest first. Storage errors are ignored. */
export async function loadRecentWords(key: string): Promise<string[]> {
  try {
    const words: unknown = JSON.parse((await storage.get(key)) ?? '[]')
    return Array.isArray(words) ? words.filter(word => typeof word === 'string') : []
  } catch {
    return []
  }
}

export async function storeRecentWord(key: string, word: string) {
  const others = (await loadRecentWords(key)).filter(other => other !== word)
  await storage.set(key, JSON.stringify([word, ...others].slice(0, MOST))).catch(() => {})
}

const MOST = 20
