import { createMall } from './app'

export type Envelope = { success: boolean; data?: unknown; code?: string; message?: string }

/** A buyer in a browser of its own. */
export function visitor(mall = createMall(), ...who: Parameters<typeof mall.visit>) {
  const fetch = mall.visit(...who)
  return async (path: string, body?: unknown, method = body === undefined ? 'GET' : 'POST') => {
    const headers = { 'Content-Type': 'application/json' }
    const response = await fetch(path, { method, headers, body: body === undefined ? undefined : JSON.stringify(body) })
    const envelope: Envelope = await response.json()
    return { status: response.status, ...envelope }
  }
}
