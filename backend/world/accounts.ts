export type Role =
  'SUPPLIER' | 'PURCHASER' | 'DEALER' | 'CUSTOMER' | 'FOREMAN' | 'BIG_CONSUMER' | 'BIG_CONSUMER_X' | 'NOT_CONSUMER'

export type Account = {
  id: number
  /** Short name for tests and scripts. */
  key: string
  nickname: string
  username: string
  mobile: string
  password: string
  avatar: string
  extra: { gender?: number; birthday?: string }
  role: Role
  /** The purchasing company. Its accounts share addresses, prices and money. */
  entity: { entityId: number; entityName: string }
  isSubAccount: boolean
  /** Social accounts that can sign in to this account. */
  social: string[]
}

const initialPassword = 'mall1234'

const people = [
  ['customer', 'CUSTOMER', '李想', '李想'],
  ['dealer', 'DEALER', '王建国', '京城宏达建材经营部'],
  ['subAccount', 'DEALER', '王小燕', '京城宏达建材经营部'],
  ['foreman', 'FOREMAN', '赵师傅', '赵师傅装修队'],
  ['bigConsumer', 'BIG_CONSUMER', '陈思远', '远诚地产集团'],
  ['bigConsumerX', 'BIG_CONSUMER_X', '林晓峰', '中岳建设工程有限公司'],
  ['purchaser', 'PURCHASER', '周敏', '华北采购中心'],
  ['supplier', 'SUPPLIER', '吴国强', '恒瑞板材厂'],
] as const

export type AccountKey = (typeof people)[number][0]

/** One account for each type of buyer: 13800000001 to 13800000008. */
export const createAccounts = (): Account[] =>
  people.map(([key, role, nickname, entityName], index) => ({
    id: 1001 + index,
    key,
    nickname,
    username: key,
    mobile: `1380000000${index + 1}`,
    password: initialPassword,
    avatar: `/pictures/avatar/${encodeURIComponent(nickname)}.svg`,
    extra: { gender: 1, birthday: '1988-06-18' },
    role,
    entity: { entityId: 5001 + people.findIndex(person => person[3] === entityName), entityName },
    isSubAccount: key === 'subAccount',
    // The customer's QQ account is already bound. No account is bound to WeChat yet.
    social: key === 'customer' ? ['qq'] : [],
  }))

/** New accounts are ordinary customers. */
export const newCustomer = (id: number, mobile: string, nickname = `用户${mobile.slice(-4)}`): Account => ({
  id,
  key: mobile,
  nickname,
  username: mobile,
  mobile,
  password: '',
  avatar: `/pictures/avatar/${encodeURIComponent(nickname)}.svg`,
  extra: {},
  role: 'CUSTOMER',
  entity: { entityId: id, entityName: nickname },
  isSubAccount: false,
  social: [],
})
