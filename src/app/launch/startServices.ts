import { initChannelManager } from '@/core/advertisement'
import { startAnalytics } from '@/core/analytics'
import { setupPush } from './setupPush'

/** Starts the services that process personal data. Must not be called before the user has consented to the privacy terms. */
export function startServices() {
  setupPush()
  initChannelManager()
  startAnalytics()
}
