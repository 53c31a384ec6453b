import { useEffect, useRef } from 'react'
import { messagesUnder, useIntl } from '@/core/intl'
import type { Id } from '@/core/pages'
import { requireRoles } from '@/core/session'
import { Toast } from '@/kit/Toast'
import {
  type AddressForm as Address,
  checkValidate,
  createAddress,
  findSameAddress,
  getAddressList,
  getParentDistrict,
  updateAddress,
} from '@/shared/addresses/addressBook'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import { useCommonPosition } from '@/shared/addresses/useCommonPosition'
import { confirm } from '@/shared/dialogs/dialogs'
import type { EntryFormHandle } from '@/shared/forms/EntryForm'
import { type Entry, RecordForm } from '@/shared/forms/RecordForm'
import { Answer } from '@/shared/page/Answer'
import { PageSpinner } from '@/shared/page/PageSpinner'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { readJson, stringOrEmpty } from '@/shared/page/readJson'
import { useIsShown, useLeave } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { useCommit } from '@/shared/reading/useCommit'
import { useRecord } from '@/shared/reading/useRecord'
import { DEFAULT_ADDRESS, getReceiveAddress, type RegionAddress } from '@/vocabulary/addresses'
import { DETAIL_ADDRESS_REG, MOBILE_NUMBER_REG, USER_NAME_REG } from '@/vocabulary/patterns'
import { isDistributor } from '@/vocabulary/roles'

export default function CreateAddress() {
  const { formatMessage } = useIntl()
  const { id } = useParams('CreateAddress')
  const edited = useRecord({ getData: findAddress, args: id, enabled: !!id })
  return (
    <PageWrapper
      title={
        id
          ? formatMessage({ id: 'trade.address.editAddress', defaultMessage: '编辑地址' })
          : formatMessage({ id: 'trade.address.newAddress', defaultMessage: '新建地址' })
      }
    >
      {id ? (
        <Answer of={edited} emptyLabel="没有找到该收货地址">
          {address => <AddressForm edited={address} />}
        </Answer>
      ) : (
        <AddressForm />
      )}
    </PageWrapper>
  )
}

const findAddress = async (id?: Id) => (await getAddressList()).find(address => String(address.id) === String(id)) ?? null

function AddressForm({ edited }: { edited?: MallAddress }) {
  const leave = useLeave()
  const isShown = useIsShown()
  const { formatMessage } = useIntl()
  const { poi } = useParams('CreateAddress')
  const { autoPosition } = useCommonPosition()
  const form = useRef<EntryFormHandle<Address>>(null)

  const point = readJson<{ adcode?: number | string; address?: string; name?: string }>(poi)
  const areaCode = point?.adcode ?? (edited ? undefined : autoPosition?.addressComponent?.adcode)
  const region = useRecord({ getData: getParentDistrict, args: areaCode ?? '', enabled: !!areaCode, isPublic: true })
  const hasRegion = !!region.data
  const hasChosenRegion = useRef(false)
  useEffect(() => {
    const shown = form.current?.entered().districtList
    // The device's position may arrive late. Keeps a region that the user has chosen in the meantime or before signing in again.
    const isChosen = !point && (hasChosenRegion.current || shown?.streetId !== DEFAULT_ADDRESS.streetId)
    if (!region.data || isChosen || Number(shown?.regionId) === Number(areaCode)) return
    form.current?.enter({ districtList: getReceiveAddress(region.data) })
  }, [areaCode, hasRegion, poi])

  const suggestion = describePoint(point)
  const lastSuggestion = useRef('')
  useEffect(() => {
    const typedAddress = form.current?.entered().detailAddress
    // Keeps text that the user has entered.
    if (!suggestion || (typedAddress && typedAddress !== lastSuggestion.current)) return
    form.current?.enter({ detailAddress: suggestion })
    lastSuggestion.current = suggestion
  }, [suggestion])

  const create = useCommit({ name: '新建地址', send: createAddress, find: findSameAddress, resultPage: '地址管理' })
  const save = async (address: Address) => {
    // Only dealers' addresses have to lie within a sales area.
    if (isDistributor(await requireRoles()) && !(await checkValidate(address))?.value) {
      if (!isShown()) return Toast.info('收货地址不在所属销售区域范围内，未保存')
      if (!(await confirm('提示', '您的收货地址不在所属销售区域范围内，是否发起审核？'))) return
    }
    if (edited) {
      await updateAddress(edited.id, address)
      Toast.info(formatMessage({ id: 'trade.address.updateSuccessful', defaultMessage: '更新成功' }), 2)
    } else {
      await create(address)
      Toast.info(formatMessage({ id: 'trade.address.createSuccessful', defaultMessage: '创建成功' }), 2)
    }
    leave()
  }

  return (
    <>
      <RecordForm
        ref={form}
        isCarried
        entries={entries}
        initialValues={{
          ...edited,
          districtList: edited ? getReceiveAddress(edited.districtList) : DEFAULT_ADDRESS,
        }}
        submitText={id('save', '保存')}
        onChange={change => {
          if (change.districtList) hasChosenRegion.current = true
        }}
        onSubmit={save}
      />
      {/* The device's position is only a suggestion, and must not interrupt the user. */}
      <PageSpinner visible={!!point && region.loading && !region.data} />
    </>
  )
}

/** Street and building. Some places have only one of them, or contain the building in the street. */
function describePoint(point?: { address?: string; name?: string }) {
  const [address, name] = [stringOrEmpty(point?.address), stringOrEmpty(point?.name)]
  return address.includes(name) ? address : address + name
}

const id = messagesUnder('trade.address')

/** Regions must be complete down to the county, except abroad, where there are no levels. */
const isComplete = ({ provinceId, province, city, region }: Partial<RegionAddress>) =>
  String(provinceId) === '990000' || !!(province && city && region)

const entries: Entry<Address>[] = [
  {
    name: 'personName',
    label: id('receiver', '收货人'),
    hint: id('placeholder.name', '姓名'),
    input: { autoComplete: 'name' },
    missing: id('pleaseInputReceiverName', '请输入收货人姓名'),
    wrong: name => !USER_NAME_REG.test(name) && id('pleaseInputTheRightReceiverName', '请输入正确的收货人姓名'),
  },
  {
    name: 'personPhone',
    label: id('phoneNum', '手机号'),
    hint: id('placeholder.phoneNum', '手机号'),
    kind: 'phone',
    missing: id('pleaseEnterContactInformation', '请输入联系方式'),
    wrong: phone => !MOBILE_NUMBER_REG.test(phone) && id('pleaseEnterTheRightContactInformation', '请输入正确的联系方式'),
  },
  {
    name: 'districtList',
    label: id('region', '所在地区'),
    hint: id('pleaseChooseArea', '请选择所在地区'),
    kind: 'region',
    least: 3,
    missing: true,
    wrong: region => !isComplete(region) && id('pleaseChooseCompleteArea', '请选择完整的行政区划信息'),
  },
  {
    name: 'detailAddress',
    label: id('detailAddress', '详细地址'),
    hint: id('detailAddress', '详细地址'),
    kind: 'lines',
    missing: id('pleaseEnterDetailedAddress', '请输入详细地址'),
    wrong: address => !DETAIL_ADDRESS_REG.test(address) && id('detailedAddressCharacterLimit', '详细地址最大为120个字符'),
  },
]
