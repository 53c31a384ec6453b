import { handOver } from './handOver'
import type { Shared } from './shared'

export const useShare = () => (shared: Shared) => void handOver(shared)
