import { lateSheet } from '@/shared/dialogs/lateSheet'

/** The menu of shortcuts, lazy-loaded, for pages that are often opened by a link. */
export const MoreSheet = lateSheet(() => import('./ViewMoreModal').then(part => part.ViewMoreModal))
