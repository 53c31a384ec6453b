import { type Translatable, useTranslate } from '@/core/intl'
import { Tabs } from '@/kit/Tabs/Tabs'

type Props = {
  tabs: readonly { key: string; title: Translatable }[]
  value: string
  onChange: (key: string) => void
}

/** Tabs identified by keys. An unknown key selects the first tab. */
export function KeyTabs({ tabs, value, onChange }: Props) {
  const translate = useTranslate()
  const titled = tabs.map(({ key, title }) => ({ key, title: translate(title) }))
  const index = titled.findIndex(({ key }) => key === value)
  return <Tabs tabs={titled} page={Math.max(index, 0)} onChange={(_, { key }) => key !== value && onChange(key)} />
}
