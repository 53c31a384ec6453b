import { getEnvAsync } from '@/core/environment'
import { initRequestConfig } from '@/core/request'
import { createRequestConfig } from '@/core/requestSetup'
import { createMall } from '../backend/app'
import type { AccountKey } from '../backend/world/accounts'

/** Sends the client's requests to this mock backend, signed in as `as` or as a guest. */
export async function visitMall(as?: AccountKey, mall = createMall()) {
  global.fetch = mall.visit(as) as typeof fetch
  initRequestConfig(createRequestConfig(await getEnvAsync()))
  return mall
}

/** Drops the response to the next request for this operation. The backend still processes it. */
export function dropResponse(operation: string) {
  const ask = global.fetch
  global.fetch = async (address, init) => {
    const answer = await ask(address, init)
    if (!String(address).endsWith(`/${operation}`)) return answer
    global.fetch = ask
    throw new TypeError('Failed to fetch')
  }
}
