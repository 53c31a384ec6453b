import { commitOptions, controller, flow, func, listOf, newestFirst, type Paged, pagedQuery, rowsOf } from '@/core/operations'
import type { Id } from '@/core/pages'
import type { FileProps } from '@/shared/files/File'
import type { Money } from '@/vocabulary/formatPrice'
import type { TAXPAYER } from '@/vocabulary/merchants'

// Profiles of companies and foremen, and certified real names.

type Attachment = { files?: Pick<FileProps, 'name' | 'url' | 'type'>[] }
type Districts = { districtName?: string }[]
export type Contact = { contactName?: string; companyTelephone?: string; contactPhone?: string; addressDetail?: string }

export type PartnerProfile = {
  companyName?: string
  shortName?: string
  socialCreditCode?: string
  companyCorporation?: string
  currency?: { currencyName?: string }
  invoiceType?: string
  /** Types of a big customer, by code. */
  consumerType?: string[]
  /** Smallest district first. */
  districtList?: Districts
  companyAddress?: string
  isUnifiedCode?: boolean
  licenseCode?: string
  taxpayersType?: keyof typeof TAXPAYER
  /** In percent. */
  defaultTax?: number | string
  businessRegistrationNum?: string
  /** In units of 10,000 yuan. */
  companyFunding?: number
  foundDate?: number
  openDate?: number
  closeDate?: number
  companyAttachment?: Attachment
  powerOfAttorney?: Attachment
  authorizedIdentity?: Attachment
  legalPersonIdentity?: Attachment
  businessIdentity?: Attachment
  authorizedAttachment?: Attachment
  otherAttachment?: Attachment
  cooperationAttach?: Attachment
  companyInvoice?: {
    invoiceTitle?: string
    taxpayersNum?: string
    enterpriseAddress?: string
    phone?: string
    bankName?: string
    bankAccount?: string
  }
  companyBankAccount?: { bankName?: string; bankAccount?: string }
  saleAddressList?: (Contact & { saleDistrictList?: Districts })[]
  companyContactList?: Contact[]
  serviceDistrictEdit?: Districts
  annualSalesPrc?: Money
  industryRank?: number | string
}

export const queryPartnerDetail = async () =>
  (await func<{ companyBoExtend?: PartnerProfile }>('partner2b_QueryPartnerDetailFunc', {}))?.companyBoExtend ?? {}

// Real names

export type UserCertificate = { id: number; name?: string; certificateNumber?: string; defaulted?: number }
type Certificate = { name: string; certificateNumber: string }

export async function getCertificationInfo(): Promise<Paged<UserCertificate>> {
  const data = listOf(await flow<UserCertificate[]>('cbe_trade_QueryUserCertificateListFlow', {}))
  return { data, total: data.length }
}
export const getCertificationInfoById = (id: Id) => flow<UserCertificate>('cbe_trade_QueryUserCertificateDetailByIdFlow', { id })
export const findCertification = async (certificate: Certificate) =>
  rowsOf(await getCertificationInfo()).find(({ certificateNumber }) => certificateNumber === certificate.certificateNumber)
export const getCreateCertification = (certificate: Certificate) =>
  flow('cbe_trade_CreateUserCertificateFlow', certificate, commitOptions)
export const getEditCertification = (certificate: Certificate & { id: Id }) =>
  flow('cbe_trade_EditUserCertificateFlow', certificate)
export const getDeleteCertification = (id: number) => flow('cbe_trade_DeleteUserCertificateByIdFlow', { id })
export const UpdateDefaultInfo = (id: number) => flow('cbe_trade_UpdateDefaultUserCertificateByIdFlow', { id })

// Foremen and their dealers

export type ServiceArea = {
  id?: number
  /** A city. */
  district?: { id?: Id; districtName?: string; districtFullName?: string }
  detailAddress?: string
  contactName?: string
  contactPhone?: string
}
export type DealerForemanRelation = {
  id?: number
  source?: { id?: number; entityStatus?: string }
  serviceAreaList?: ServiceArea[]
}
export type ForemanProfile = {
  personName?: string
  personPhone?: string
  dealerForemanRelationList?: DealerForemanRelation[]
}

const callForemanController = <T>(operation: string, argument: object) =>
  controller<T>('b2b_partner_FrontForemanController', operation, argument)

export const getDetail = () => callForemanController<ForemanProfile>('detail', {})
/** Requires the complete profile. */
export const updateFrontForemanInfo = (profile: ForemanProfile) => callForemanController('update', profile)

export async function searchEntiy(fuzzyValue = '') {
  const { queryParams } = pagedQuery({ pageSize: 99 }, newestFirst, ['id', 'entityName', 'entityCode', 'entityType'])
  const answer = await controller<Paged<{ id: number; entityName?: string }>>(
    'b2b_organization_EntityController',
    'pageDealerEntity',
    {
      queryParams: { ...queryParams, fuzzyValue },
    },
  )
  return rowsOf(answer).map(({ id, entityName = '' }) => ({ value: id, label: entityName }))
}
