import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import type { Row } from '@/shared/cards/Card'
import { KeyTabs } from '@/shared/lists/KeyTabs'
import { formatDate } from '@/vocabulary/dates'
import { labelOf } from '@/vocabulary/dictionary'

// Row and table helpers for the terms of rules.

export type Unit = { unitName?: string }

/** A row that shows the label of a code. */
export const word = <T,>(
  label: string,
  words: Readonly<Record<string, string>>,
  code: (terms: T) => string | undefined,
  when?: (terms: T) => unknown,
): Row<T> => ({ label, value: terms => labelOf(words, code(terms)), when })

export const yesOrNo = <T,>(label: string, flag: (terms: T) => unknown, when?: (terms: T) => unknown): Row<T> => ({
  label,
  value: terms => (flag(terms) ? '是' : '否'),
  when,
})

export const day = <T,>(label: string, moment: (terms: T) => number | undefined, when?: (terms: T) => unknown): Row<T> => ({
  label,
  value: terms => formatDate(moment(terms), 'day'),
  when,
})

/** Shows "-" if the value is missing or 0. */
export const plain = <T,>(label: string, value: (terms: T) => ReactNode, when?: (terms: T) => unknown): Row<T> => ({
  label,
  value: terms => value(terms) || '-',
  when,
})

/** A column of a `ListInCard`. Shows "-" if the value is missing or 0. */
export const column = <T,>(title: string, value: (record: T, index: number) => ReactNode) => ({
  title,
  render: (_: unknown, record: T, index: number) => value(record, index) || '-',
})

export const joined = (names: readonly (string | undefined)[] = []) => names.join(',')

type StepsProps<Step> = {
  title?: string
  steps?: readonly Step[]
  nameOf: (step: Step) => string | undefined
  children: (step: Step) => ReactNode
}

/** The levels of a tiered rule, one per tab. */
export function StepTabs<Step>({ title, steps = [], nameOf, children }: StepsProps<Step>) {
  const [tab, setTab] = useState('0')
  const step = steps[Number(tab)]
  return (
    <View style={styles.block}>
      {!!title && <Text style={styles.title}>{title}</Text>}
      {steps.length > 0 && (
        <KeyTabs
          tabs={steps.map((known, index) => ({ key: String(index), title: nameOf(known) || '-' }))}
          value={tab}
          onChange={setTab}
        />
      )}
      {step && <View key={tab}>{children(step)}</View>}
    </View>
  )
}

const styles = createStyle({
  block: { paddingVertical: 6 },
  title: { fontSize: 14, lineHeight: 20, color: '$colorTextAssist' },
})
