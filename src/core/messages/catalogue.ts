import type { address } from './address'
import type { common } from './common'
import type { design } from './design'
import type { distribution } from './distribution'
import type { firstScreen } from './firstScreen'
import type { item } from './item'
import type { member } from './member'
import type { merchant } from './merchant'
import type { order } from './order'
import type { trade } from './trade'
import type { user } from './user'

/** All texts by id. The type checker compares the default messages in the pages with them. */
export type Catalogue = typeof address &
  typeof common &
  typeof design &
  typeof distribution &
  typeof firstScreen &
  typeof item &
  typeof member &
  typeof merchant &
  typeof order &
  typeof trade &
  typeof user
