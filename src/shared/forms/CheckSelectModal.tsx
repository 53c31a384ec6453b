import { useState } from 'react'
import { ScrollView } from 'react-native'
import { Checkbox } from '@/kit/Checkbox'
import { Loading } from '@/kit/Loading'
import { createStyle } from '@/kit/style'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import type { Option } from '@/shared/dialogs/useOptions'
import { SearchBar } from '@/shared/lists/SearchBar'
import { Answer } from '@/shared/page/Answer'
import { PageFoot } from '@/shared/page/PageFoot'

type Sheet<Value extends string | number> = {
  title: string
  data?: readonly Option<Value>[]
  loading?: boolean
  failed?: boolean
  refresh?: () => unknown
  value: readonly Value[]
  /** Receives the selected values in the order of selection. */
  onSubmit: (value: readonly Value[]) => void
  onClose: () => void
  /** The placeholder of the search field. Set it for long lists. */
  searchHint?: string
}

/** A sheet with checkboxes and a confirm button. */
export const CheckSelectModal = <Value extends string | number>({ visible, ...sheet }: Sheet<Value> & { visible: boolean }) => (
  <CommonModal
    visible={visible}
    title={sheet.title}
    useScrollView={false}
    style={sheet.searchHint !== undefined && styles.searched}
    bodyStyle={styles.body}
    onClose={sheet.onClose}
  >
    <Choices {...sheet} />
  </CommonModal>
)

function Choices<Value extends string | number>({ value, onSubmit, onClose, searchHint, ...reading }: Sheet<Value>) {
  const { data, loading = false, failed = false, refresh = () => {} } = reading
  const [ticked, tick] = useState(value)
  const [text, setText] = useState('')
  const found = data?.filter(({ label }) => label.includes(text.trim()))
  const confirm = () => {
    onSubmit(ticked)
    onClose()
  }
  return (
    <>
      {searchHint !== undefined && <SearchBar placeholder={searchHint} onChange={setText} onClear={() => setText('')} />}
      <ScrollView style={styles.list} keyboardShouldPersistTaps="handled">
        <Answer
          of={{ data: found, loading, failed, refresh }}
          emptyLabel={text ? '没有符合条件的选项' : '暂无数据'}
          skeleton={<Loading style={styles.waiting} />}
        >
          {options =>
            options.map(option => (
              <Checkbox
                key={option.value}
                disabled={option.disabled}
                checked={ticked.includes(option.value)}
                style={styles.option}
                onChange={isTicked => tick(isTicked ? [...ticked, option.value] : ticked.filter(other => other !== option.value))}
              >
                {option.label}
              </Checkbox>
            ))
          }
        </Answer>
      </ScrollView>
      <PageFoot buttons={[{ label: '确定', press: confirm }]} />
    </>
  )
}

const styles = createStyle({
  searched: { height: '75%' },
  body: { paddingHorizontal: 0, paddingBottom: 0 },
  list: { flexGrow: 1, flexShrink: 1 },
  waiting: { height: 160 },
  option: { minHeight: 48, paddingHorizontal: 12 },
})
