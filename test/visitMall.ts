import { getEnvAsync } from '@/core/environment'
import { initRequestConfig } from '@/core/request'
import { createRequestConfig } from '@/core/requestSetup'
import { createMall } from '../backend/app'
import type { AccountKey } from '../backend/world/accounts'

/** From now on the client's requests go to this mall, from a browser of its own; a guest's unless said otherwise. */
export async function visitMall(as?: AccountKey, mall = createMall()) {
  global.fetch = mall.visit(as) as typeof fetch
  initRequestConfig(createRequestConfig(await getEnvAsync()))
  return mall
}

/** The mall does what it is asked next of this operation, but nobody hears of it. */
export function loseAnswer(operation: string) {
  const ask = global.fetch
  global.fetch = async (address, init) => {
    const answer = await ask(address, init)
    if (!String(address).endsWith(`/${operation}`)) return answer
    global.fetch = ask
    throw new TypeError('Failed to fetch')
  }
}
