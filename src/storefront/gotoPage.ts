import { NavigationService, type Params } from '@/core/navigation'

/** Opens a link from a design: a page of the client, another design, or another site. */
export const gotoPage = (path: string, params?: Params) => NavigationService.navigate({ path }, params)
