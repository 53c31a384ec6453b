import { type Ref, useImperativeHandle, useRef } from 'react'
import type { Option } from '@/shared/dialogs/useOptions'
import { EntryForm, type EntryFormHandle } from '@/shared/forms/EntryForm'
import type { Entry } from '@/shared/forms/entries'
import { useNow } from '@/shared/reading/useNow'
import { MOBILE_NUMBER_REG } from '@/vocabulary/patterns'
import type { PickUp, StepHandle } from './pickUp'

type Base = Omit<PickUp, 'lines' | 'vehicle' | 'remark'>

type Props = {
  ref: Ref<StepHandle>
  shops: readonly Option<number>[]
  /** The shop is determined by the order whose goods are picked up. */
  isFixed: boolean
  pickUp: PickUp
  onChange: (change: Partial<PickUp>) => void
}

/** The shop, the date and the contact of a pick-up order. */
export function BaseStep({ ref, shops, isFixed, pickUp, onChange }: Props) {
  const form = useRef<EntryFormHandle<Base>>(null)
  useImperativeHandle(ref, () => ({ check: async () => form.current?.check() }))
  const shop: Entry<Base> = isFixed
    ? { label: '提货店铺', value: shops.find(({ value }) => value === pickUp.shopId)?.label }
    : { name: 'shopId', label: '提货店铺', hint: '请选择', kind: 'choice', options: shops, missing: '请选择店铺' }
  const day: Entry<Base> = {
    name: 'expectedDeliveryDate',
    label: '期望到货日期',
    hint: '请选择',
    kind: 'day',
    first: new Date(useNow()),
    missing: '请选择到货时间',
  }
  const entries = [{ title: '基本信息' }, shop, day, ...contact]
  return (
    <EntryForm<Base>
      ref={form}
      entries={entries}
      initialValues={pickUp}
      // The selected goods belong to the previous shop.
      onChange={change => onChange('shopId' in change ? { ...change, lines: [] } : change)}
    />
  )
}

const contact: Entry<Base>[] = [
  { name: 'contactName', label: '收货联系人', missing: '请填写提货联系人' },
  {
    name: 'contactMode',
    label: '联系方式',
    kind: 'phone',
    missing: '请填写联系方式',
    wrong: phone => !MOBILE_NUMBER_REG.test(phone) && '请输入正确联系方式',
  },
]
