import { commonData, refetch, useCommonData } from '@/core/commonData'
import { entry } from '@/core/commonDataItems'
import { RequestError } from '@/core/request'
import { currentUser, loginIntercept } from '@/core/session'
import type { DISTRIBUTOR_APPLY_STATUS } from '@/vocabulary/affiliates'
import type { ValueOf } from '@/vocabulary/dictionary'

/** The user's status in the affiliate programme; empty if he has never applied. */
export type DistributorInfo = {
  status?: ValueOf<typeof DISTRIBUTOR_APPLY_STATUS>
  /** Why the application was rejected. */
  reason?: string
  distributorId?: number
  virtualShopId?: number
  /** Entered in the application. */
  userName?: string
  sex?: string
  idNumber?: string
}

declare module '@/core/commonData' {
  interface CommonDataEntries {
    /** May contain an identity number, so it must never be stored or logged. */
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

/** Refetches the user's status for all pages. Guests are asked to sign in first. */
export async function refetchDistributor() {
  if (currentUser() === null) await loginIntercept()
  const [answer] = await refetch(['distributorInfo'])
  if (!answer?.distributorInfo) throw new RequestError('distributor.unknown', '分销员信息加载失败，请稍后重试')
  return answer.distributorInfo
}

/** Returns the known status of an affiliate. Refetches any other, because the application may have been accepted. */
export async function getDistributor() {
  const { distributorInfo } = commonData()
  return distributorInfo?.distributorId ? distributorInfo : refetchDistributor()
}

/** The status as far as it is known. Pages that depend on it call `getDistributor` first. */
export const useDistributor = () => useCommonData().distributorInfo ?? nobody
const nobody: DistributorInfo = {}
