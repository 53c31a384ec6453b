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
