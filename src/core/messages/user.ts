import { account } from './user/account'
import { member } from './user/member'
import { signIn } from './user/signIn'

export const user = { ...account, ...member, ...signIn }
