import { useState } from 'react'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { AmountHeader } from '@/shared/cards/AmountHeader'
import { RadioSelectModal } from '@/shared/dialogs/RadioSelectModal'
import { useRecord } from '@/shared/reading/useRecord'
import { priceFormat } from '@/vocabulary/formatPrice'
import { asOptions, type BusinessGroup, getTotals } from './service'

type Props = {
  kind: 'CREDIT' | 'ADVANCE'
  /** Labels of the amounts. */
  labels: readonly [total: string, frozen: string, used: string, left: string]
  /** Result of `useRecord`. */
  plates: { data?: readonly BusinessGroup[]; loading: boolean; failed: boolean; refresh: () => unknown }
  plate?: BusinessGroup
  onChange: (plate?: BusinessGroup) => void
}

/** The dealer's totals over all plates, and the choice of the plate for the records below. */
export function PlateTotals({ kind, labels, plates, plate, onChange }: Props) {
  const [isChoosing, setChoosing] = useState(false)
  const totals = useRecord({ getData: getTotals, args: kind, isOnShow: true })
  const { totalAmt, platformFreezeAmt = 0, freezeAmt = 0, usedAmt, availableAmt } = totals.data ?? {}
  const sums = [totalAmt, Number(priceFormat(platformFreezeAmt + freezeAmt)), usedAmt, availableAmt]
  return (
    <>
      <AmountHeader
        plate={plate?.bizGroupName}
        onChoose={() => setChoosing(true)}
        tiles={labels.map((label, index) => ({ label, value: totals.data && priceFormat(sums[index] ?? 0) }))}
      >
        {!!plate?.id && <Text style={styles.note}>以上为全部板块合计</Text>}
      </AmountHeader>
      <RadioSelectModal
        title="选择所属板块"
        visible={isChoosing}
        {...plates}
        data={asOptions(plates.data ?? [])}
        value={plate?.id}
        hasButton={false}
        onChange={id => onChange(plates.data?.find(known => known.id === id))}
        onClose={() => setChoosing(false)}
      />
    </>
  )
}

const styles = createStyle({ note: { fontSize: 12, lineHeight: 18, textAlign: 'center', color: '$white' } })
