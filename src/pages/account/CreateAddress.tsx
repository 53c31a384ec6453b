import { useEffect, useRef } from 'react'
import { ScrollView } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { type MessageDescriptor, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { Form, type FormHandle } from '@/kit/Form/Form'
import type { FormFieldDescriptor } from '@/kit/Form/FormField'
import { Loading } from '@/kit/Loading'
import { createStyle } from '@/kit/style'
import { Toast } from '@/kit/Toast'
import {
  type AddressForm,
  checkValidate,
  createAddress,
  getParentDistrict,
  type MallAddress,
  updateAddress,
} from '@/shared/addresses/addressBook'
import { useCommonPosition } from '@/shared/addresses/useCommonPosition'
import { confirm } from '@/shared/dialogs/dialogs'
import { useDraft } from '@/shared/forms/useDraft'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { useAction } from '@/shared/reading/useAction'
import { DEFAULT_ADDRESS, getReceiveAddress, type RegionAddress } from '@/vocabulary/addresses'
import { DETAIL_ADDRESS_REG, MOBILE_NUMBER_REG, USER_NAME_REG } from '@/vocabulary/patterns'
import { isDistributor } from '@/vocabulary/roles'
import { RegionPicker } from './RegionPicker'

type Params = {
  /** The address to edit. */
  addressJson: string
  /** A point chosen on the map, whose region the address takes. */
  poi: string
}

/** Enters a new delivery address, or changes one. */
export default function CreateAddress() {
  const { formatMessage } = useIntl()
  const { addressJson, poi } = useParams<Params>()
  const { role } = useCommonData()
  const { autoPosition } = useCommonPosition()
  const form = useRef<FormHandle>(null)
  const edited = readJson<MallAddress>(addressJson)
  const [entered, enter] = useDraft<AddressForm>('address', edited?.id)

  const point = readJson<{ adcode?: number | string }>(poi)
  const areaCode = point?.adcode ?? (edited ? undefined : autoPosition?.addressComponent?.adcode)
  const takeRegion = useAction(async (code: number | string) => {
    const shown: RegionAddress = form.current?.getFieldValue('districtList')
    if (Number(shown.regionId) === Number(code)) return
    form.current?.setFieldsValue({ districtList: getReceiveAddress(await getParentDistrict(code)) })
  })
  useEffect(() => {
    if (areaCode) takeRegion.run(areaCode)
  }, [areaCode])

  const check = useAction(async (address: AddressForm) => ({ isInSalesArea: !!(await checkValidate(address))?.value }))
  const save = useAction(async (address: AddressForm) => {
    if (edited) {
      await updateAddress(edited.id, address)
      Toast.info(formatMessage({ id: 'trade.address.updateSuccessful', defaultMessage: '更新成功' }), 2)
    } else {
      await createAddress(address)
      Toast.info(formatMessage({ id: 'trade.address.createSuccessful', defaultMessage: '创建成功' }), 2)
    }
    NavigationService.pop()
  })
  const submit = async () => {
    const checked = await form.current?.submitFields()
    if (!checked?.values) return
    const { personName, personPhone, detailAddress, districtList } = checked.values
    const address = { personName, personPhone, detailAddress, districtList }
    if (isDistributor(role)) {
      const answer = await check.run(address)
      if (!answer) return
      const mayBeAudited = answer.isInSalesArea || (await confirm('提示', '您的收货地址不在所属销售区域范围内，是否发起审核？'))
      if (!mayBeAudited) return
    }
    await save.run(address)
  }

  return (
    <PageWrapper
      title={
        edited
          ? formatMessage({ id: 'trade.address.editAddress', defaultMessage: '编辑地址' })
          : formatMessage({ id: 'trade.address.newAddress', defaultMessage: '新建地址' })
      }
    >
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <Form
          ref={form}
          borderRadius={8}
          initialValues={{
            ...edited,
            districtList: edited ? getReceiveAddress(edited.districtList) : DEFAULT_ADDRESS,
            ...entered,
          }}
          onValuesChange={enter}
        >
          {fields.map(({ name, element, fieldProps, label, hint = label, missing, wrong, isRight }, index) => (
            <Form.Field
              key={String(name)}
              name={name}
              element={element}
              label={formatMessage(label)}
              labelStyle={styles.label}
              rules={[
                { required: true, message: formatMessage(missing) },
                {
                  message: formatMessage(wrong),
                  validator: async (_, value?: never) => {
                    if (value && !isRight(value)) throw new Error()
                  },
                },
              ]}
              fieldProps={{
                ...fieldProps,
                placeholder: formatMessage(hint),
                alignment: 'left',
                style: [styles.row, index < fields.length - 1 && styles.line],
                inputStyle: [styles.input, fieldProps?.multiline && styles.area],
                styles: { label: styles.labelBox },
              }}
              listItemStyle={[styles.row, styles.line]}
              lineWrapStyle={styles.regionLine}
              listItemProps={{ styles: { column: styles.labelBox } }}
            />
          ))}
        </Form>
        <Button type="primary" style={styles.save} textStyle={styles.saveText} onPress={submit}>
          {formatMessage({ id: 'trade.address.save', defaultMessage: '保存' })}
        </Button>
      </ScrollView>
      <Loading toast visible={takeRegion.busy || check.busy || save.busy} />
    </PageWrapper>
  )
}

/** A parameter that holds a record. One that came through an address may still be encoded. */
function readJson<T>(text?: string): T | undefined {
  for (const decode of [String, decodeURIComponent]) {
    try {
      return text ? JSON.parse(decode(text)) : undefined
    } catch {}
  }
}

const id = (name: string, defaultMessage: string): MessageDescriptor => ({ id: `trade.address.${name}`, defaultMessage })

/** A region is complete down to the county; one abroad has no levels. */
const isComplete = ({ provinceId, province, city, region }: RegionAddress) =>
  String(provinceId) === '990000' || !!(province && city && region)

type Field = Pick<FormFieldDescriptor, 'name' | 'element' | 'fieldProps'> & {
  label: MessageDescriptor
  hint?: MessageDescriptor
  missing: MessageDescriptor
  wrong: MessageDescriptor
  isRight: (value: never) => boolean
}

const fields: Field[] = [
  {
    name: 'personName',
    label: id('receiver', '收货人'),
    hint: id('placeholder.name', '姓名'),
    fieldProps: { autoComplete: 'name' },
    missing: id('pleaseInputReceiverName', '请输入收货人姓名'),
    wrong: id('pleaseInputTheRightReceiverName', '请输入正确的收货人姓名'),
    isRight: (name: string) => USER_NAME_REG.test(name),
  },
  {
    name: 'personPhone',
    label: id('phoneNum', '手机号'),
    hint: id('placeholder.phoneNum', '手机号'),
    fieldProps: { keyboardType: 'phone-pad', autoComplete: 'tel' },
    missing: id('pleaseEnterContactInformation', '请输入联系方式'),
    wrong: id('pleaseEnterTheRightContactInformation', '请输入正确的联系方式'),
    isRight: (phone: string) => MOBILE_NUMBER_REG.test(phone),
  },
  {
    name: 'districtList',
    label: id('region', '所在地区'),
    element: RegionPicker,
    missing: id('pleaseChooseArea', '请选择所在地区'),
    wrong: id('pleaseChooseCompleteArea', '请选择完整的行政区划信息'),
    isRight: isComplete,
  },
  {
    name: 'detailAddress',
    label: id('detailAddress', '详细地址'),
    fieldProps: { multiline: true, numberOfLines: 3, autoComplete: 'street-address' },
    missing: id('pleaseEnterDetailedAddress', '请输入详细地址'),
    wrong: id('detailedAddressCharacterLimit', '详细地址最大为120个字符'),
    isRight: (address: string) => DETAIL_ADDRESS_REG.test(address),
  },
]

const styles = createStyle({
  content: { padding: 12 },
  row: { minHeight: 48, alignItems: 'flex-start', paddingVertical: 14 },
  line: { borderBottomWidth: 1, borderColor: '$lightGrayBorder' },
  regionLine: { alignItems: 'flex-start', paddingVertical: 0 },
  labelBox: { flex: undefined, width: 80, marginRight: 0 },
  label: { fontSize: '$fontSize_14', lineHeight: 20, color: '$colorBtnText' },
  input: { minHeight: 20, lineHeight: 20 },
  area: { height: 60, textAlignVertical: 'top' },
  save: { height: 40, marginTop: 36, borderRadius: 20 },
  saveText: { fontSize: 16 },
})
