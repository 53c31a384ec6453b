import { commonData, refreshAnew, useCommonData } from '@/core/commonData'
import { entry } from '@/core/commonDataItems'
import { RequestError } from '@/core/request'
import { currentUser, loginIntercept } from '@/core/session'
import type { DISTRIBUTOR_APPLY_STATUS } from '@/vocabulary/affiliates'
import type { ValueOf } from '@/vocabulary/dictionary'

/** What the user is in the affiliate programme; nothing of it for somebody who never applied. */
export type DistributorInfo = {
  status?: ValueOf<typeof DISTRIBUTOR_APPLY_STATUS>
  /** Why his application was refused. */
  reason?: string
  distributorId?: number
  virtualShopId?: number
  /** What he wrote in it. */
  userName?: string
  sex?: string
  idNumber?: string
}

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** May hold an identity number: nothing of it is ever stored or logged. */
    distributorInfo: DistributorInfo
  }
}

export const distributorItem = entry({
  name: 'distributorInfo',
  isPersonal: true,
  url: '/api/orvane/flow/bbc_customer_QueryDistributorByUserIdFlow',
  options: { method: 'POST', data: [{}], quiet: false },
  handleData: (answer?: DistributorInfo) => answer ?? {},
})

/** Asks the mall, for all pages. A guest has to sign in first. */
export async function readDistributor() {
  if (currentUser() === null) await loginIntercept()
  const [answer] = await refreshAnew(['distributorInfo'])
  if (!answer?.distributorInfo) throw new RequestError('distributor.unknown', '暂时无法获取分销员信息')
  return answer.distributorInfo
}

/** What is known of an affiliate already, else what the mall says: who was none may have become one. */
export async function ownDistributor() {
  const { distributorInfo } = commonData()
  return distributorInfo?.distributorId ? distributorInfo : readDistributor()
}

/** As far as it is known: a page that depends on it reads `ownDistributor` first. */
export const useDistributor = () => useCommonData().distributorInfo ?? nobody
const nobody: DistributorInfo = {}
