import { lazySheet } from '@/shared/dialogs/lazySheet'

/** The menu of shortcuts, lazy-loaded, for pages that are often opened by a link. */
export const MoreSheet = lazySheet(() => import('./ViewMoreModal').then(part => part.ViewMoreModal))
