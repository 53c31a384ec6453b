import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { refresh } from '@/core/commonData'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { listOf } from '@/core/operations'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { EntryForm } from '@/shared/forms/EntryForm'
import type { Entry } from '@/shared/forms/entries'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { readJson, stringOrEmpty } from '@/shared/page/readJson'
import { useParams } from '@/shared/page/useParams'
import type { Unit } from '@/vocabulary/itemArithmetic'
import { convert, type ItemConversion, unitsToConvert } from './conversion'

type Wish = { unit: string; count: number }

/** Converts a quantity in another unit to sale units, and hands it to the previous page. */
export default function Convert() {
  const { formatMessage } = useIntl()
  const { unitConvertListJson, saleUnitJson } = useParams('Convert')
  const saleUnit = readJson<Unit>(saleUnitJson) ?? {}
  const units = unitsToConvert(listOf(readJson<ItemConversion[]>(unitConvertListJson)).filter(Boolean), saleUnit)
  const first = { unit: units[0]?.value }
  const [input, setInput] = useState<Partial<Wish>>(first)
  const result = convert(
    input.count,
    units.find(({ value }) => value === input.unit),
  )

  const entries: Entry<Wish>[] = [
    {
      name: 'unit',
      label: user('unit', '选择单位'),
      hint: user('fillunit', '请输入选择类型'),
      kind: 'choice',
      options: units,
      missing: true,
    },
    { name: 'count', label: user('count', '数量'), hint: user('fillcount', '请输入数量'), kind: 'number', missing: true },
  ]
  const confirm = async () => {
    if (result) await refresh('convertedQuantity', result)
    NavigationService.goBack()
  }
  return (
    <PageWrapper title={formatMessage(order('convert', '换算'))}>
      <ScrollView contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
        <EntryForm entries={entries} initialValues={first} onChange={change => setInput({ ...input, ...change })} />
        <View style={styles.result}>
          <Text style={styles.label}>{formatMessage(order('result', '计算结果'))}</Text>
          <Text style={texts.strong}>{`${result ?? '--'} ${stringOrEmpty(saleUnit.unitName)}`.trim()}</Text>
        </View>
        <Button type="primary" rank="page" style={styles.confirm} onPress={confirm}>
          {formatMessage(order('ok', '确定'))}
        </Button>
      </ScrollView>
    </PageWrapper>
  )
}

const user = messagesUnder('user.convert')
const order = messagesUnder('order.convert')

const styles = createStyle({
  page: { paddingHorizontal: 12, paddingTop: 8 },
  result: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 8,
    paddingHorizontal: 12,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  label: { ...texts.body, color: '$colorBtnText' },
  confirm: { marginTop: 24 },
})
