import { initChannelManager } from '@/core/advertisement'
import { startAnalytics } from '@/core/analytics'
import { setupPush } from './setupPush'

/** What may hear of the user only once he has agreed to the privacy terms. */
export function startServices() {
  setupPush()
  initChannelManager()
  startAnalytics()
}
