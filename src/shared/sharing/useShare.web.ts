import { openSystemShare } from './openSystemShare'
import type { Shared } from './shared'

export const useShare = () => (shared: Shared) => void openSystemShare(shared)
