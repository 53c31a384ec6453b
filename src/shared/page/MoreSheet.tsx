import { lateSheet } from '@/shared/dialogs/lateSheet'

/** The sheet of short ways, for pages that many open by a link. */
export const MoreSheet = lateSheet(() => import('./ViewMoreModal').then(part => part.ViewMoreModal))
