import { type ReactNode, type RefObject, useRef, useState } from 'react'
import { type ScrollView, View } from 'react-native'
import { Loading } from '@/kit/Loading'
import { Radio } from '@/kit/Radio/Radio'
import { createStyle } from '@/kit/style'
import { SearchBar } from '@/shared/lists/SearchBar'
import { Answer } from '@/shared/page/Answer'
import { CommonModal } from './CommonModal'

type Option<Value> = { label?: ReactNode; labelRender?: () => ReactNode; value: Value; disabled?: boolean }

type Props<Value> = {
  visible?: boolean
  title?: string
  data?: readonly Option<Value>[]
  /** The loading state of `data`, as returned by `useRecord` and `useOptions`. */
  loading?: boolean
  failed?: boolean
  refresh?: () => unknown
  /** Shown if there are no options. `emptyAction` is a button below it; if there are options, it is in the footer. */
  emptyLabel?: string
  emptyAction?: { label: string; press: () => void }
  /** The placeholder of the search field. Set it for long lists. */
  searchHint?: string
  /** Numbers and strings match the same option. */
  value?: Value | string | number | null
  onChange: (value: Value) => void
  onClose?: () => void
  autoClose?: boolean
  /** Shows a confirm button instead of closing the sheet on selection. */
  onSubmit?: () => void
  /** Shows a footer button. Without it the sheet is closed by a selection, the close button or a press outside. */
  hasButton?: boolean
}

/** A sheet with radio buttons. Scrolls to the selected option. */
export function RadioSelectModal<Value extends string | number>({
  title = '',
  data = [],
  loading = false,
  failed = false,
  refresh = () => {},
  emptyLabel = '暂无数据',
  emptyAction,
  searchHint,
  value,
  onChange,
  autoClose = true,
  onSubmit,
  hasButton = true,
  ...modal
}: Props<Value>) {
  const body = useRef<ScrollView>(null)
  const choose = (next: Value) => {
    onChange(next)
    if (autoClose && !onSubmit) modal.onClose?.()
  }
  const button =
    data.length && onSubmit
      ? { btnText: '确定', onPress: onSubmit }
      : data.length && emptyAction
        ? { btnText: emptyAction.label, type: 'default' as const, onPress: emptyAction.press }
        : { btnText: '关闭', type: 'default' as const, onPress: modal.onClose }
  return (
    <CommonModal {...modal} title={title} bodyRef={body} bodyStyle={styles.list} footerProps={hasButton ? button : undefined}>
      <Answer
        of={{ data, loading, failed, refresh }}
        emptyLabel={emptyLabel}
        emptyAction={emptyAction}
        skeleton={<Loading style={styles.waiting} />}
      >
        {options => <Choices {...{ title, options, value, choose, body, searchHint }} />}
      </Answer>
    </CommonModal>
  )
}

type ChoicesProps<Value> = Pick<Props<Value>, 'title' | 'value' | 'searchHint'> & {
  options: readonly Option<Value>[]
  choose: (value: Value) => void
  body: RefObject<ScrollView | null>
}

function Choices<Value extends string | number>({ title, options, value, choose, body, searchHint }: ChoicesProps<Value>) {
  const [word, setWord] = useState('')
  const found = options.filter(({ label }) => !word || String(label).toUpperCase().includes(word.trim().toUpperCase()))
  const chosen = options.find(option => String(option.value) === String(value))?.value
  const hasScrolled = useRef(false)
  const scrollToChosen = (top: number) => {
    if (!hasScrolled.current) body.current?.scrollTo({ y: Math.max(0, top - ROOM_ABOVE), animated: false })
    hasScrolled.current = true
  }
  return (
    <>
      {searchHint !== undefined && <SearchBar placeholder={searchHint} onChange={setWord} onClear={() => setWord('')} />}
      <Radio.Group key={chosen} value={chosen} direction="column" label={title} onChange={choose}>
        {found.map(option => (
          <View
            key={option.value}
            onLayout={option.value === chosen ? ({ nativeEvent }) => scrollToChosen(nativeEvent.layout.y) : undefined}
          >
            <Radio.RadioItem value={option.value} disabled={option.disabled} position="left" style={styles.option}>
              {option.labelRender?.() ?? option.label}
            </Radio.RadioItem>
          </View>
        ))}
      </Radio.Group>
    </>
  )
}

/** Leaves some space above the selected option, to show that there are others. */
const ROOM_ABOVE = 88

// The rows have their own padding.
const styles = createStyle({ list: { paddingHorizontal: 0 }, waiting: { height: 160 }, option: { paddingLeft: 12 } })
