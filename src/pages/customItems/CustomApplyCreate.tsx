import { useState } from 'react'
import { useCommonData } from '@/core/commonData'
import { NavigationService } from '@/core/navigation'
import { requireRoles } from '@/core/session'
import { Toast } from '@/kit/Toast'
import { getShopInfo } from '@/pages/shops/service'
import { AddressSelectModal } from '@/shared/addresses/AddressSelectModal'
import { getUsableAddresses } from '@/shared/addresses/addressBook'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import type { ControlProps, Entry } from '@/shared/forms/entries'
import { ChosenRow } from '@/shared/forms/FormRow'
import { RecordForm } from '@/shared/forms/RecordForm'
import { Answer } from '@/shared/page/Answer'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { readJson, stringOrEmpty } from '@/shared/page/readJson'
import { useLeave } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { useCommit } from '@/shared/reading/useCommit'
import { useRecord } from '@/shared/reading/useRecord'
import { districtText } from '@/vocabulary/addresses'
import { getDeliveryTypesByRole } from '@/vocabulary/deliveryTypes'
import type { Unit } from '@/vocabulary/itemArithmetic'
import { type CustomItemApply, createFn, findNewRequest, getWaitingRequests, type NewApply } from './service'

type Wish = { requirementDesc: string; salePrcQty: string; deliveryType: string; receiveAddress: MallAddress }

/** `earlier` lists the requests that existed before this one was sent. */
type Draft = { request: NewApply; earlier: readonly CustomItemApply[] }

/** Form to request a made-to-measure product from a shop. */
export default function CustomApplyCreate() {
  const leave = useLeave()
  const { role } = useCommonData()
  const { shopId = '', shopItemId = '', itemName, salePrcUnitJson, deliveryType, addressId } = useParams('CustomApplyCreate')
  const unit = readJson<Unit>(salePrcUnitJson)
  const shop = useRecord({ getData: getShopInfo, args: shopId, enabled: !!shopId })
  const book = useRecord({
    getData: async () => {
      const [addresses, earlier] = await Promise.all([getUsableAddresses(), getWaitingRequests(), requireRoles()])
      return { addresses, earlier }
    },
  })

  const submitRequest = useCommit({
    name: '提交定制需求',
    send: ({ request }: Draft) => createFn(request),
    find: ({ request, earlier }) => findNewRequest(request, earlier),
    userInput: ({ request }) => request,
    resultPage: '定制申请单',
  })
  const send = async ({ requirementDesc, salePrcQty, ...wish }: Wish, earlier: readonly CustomItemApply[]) => {
    const applyLine = { itemName, shopItemId, requirementDesc, salePrcQty, salePrcUnit: unit }
    await submitRequest({ request: { shopId, ...wish, applyLine }, earlier })
    Toast.success('提交成功')
    leave(() => NavigationService.replace('CustomApplyList'))
  }
  const entries: Entry<Wish>[] = [
    { title: '定制品信息' },
    { label: '所属店铺', value: shop.data?.shopName },
    { label: '商品名称', value: itemName },
    { name: 'requirementDesc', label: '定制需求', kind: 'lines', most: 200, missing: '需求内容为1-200个字符' },
    { name: 'salePrcQty', label: '数量', input: { inputMode: 'decimal' }, missing: '请输入数量' },
    { label: '销售计价单位', value: stringOrEmpty(unit?.unitName) },
    {
      name: 'deliveryType',
      label: '配送方式',
      kind: 'choice',
      options: getDeliveryTypesByRole(role),
      missing: '请选择配送方式',
    },
    { name: 'receiveAddress', label: '收货地区', hint: '请选择', kind: 'own', element: AddressField, missing: '请选择收货地区' },
    { label: '收货人姓名', value: ({ receiveAddress }) => receiveAddress?.personName },
    { label: '收货人手机号', value: ({ receiveAddress }) => receiveAddress?.personPhone },
  ]
  if (!shopItemId) {
    return (
      <PageWrapper title="发起定制品需求">
        <Notice text="没有找到该商品" />
      </PageWrapper>
    )
  }
  return (
    <PageWrapper title="发起定制品需求">
      <Answer of={book}>
        {({ addresses, earlier }) => (
          <RecordForm
            entries={entries}
            initialValues={{ deliveryType, receiveAddress: addresses.find(({ id }) => String(id) === String(addressId)) }}
            submitText="提交"
            onSubmit={wish => send(wish, earlier)}
          />
        )}
      </Answer>
    </PageWrapper>
  )
}

function AddressField({ value, onChange, ...row }: ControlProps<MallAddress>) {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <ChosenRow {...row} text={districtText(value?.districtList, '/', 3)} onPress={() => setOpen(true)} />
      <AddressSelectModal visible={isOpen} defaultValue={value} onChange={onChange} onClose={() => setOpen(false)} />
    </>
  )
}
