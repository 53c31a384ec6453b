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
  /** How far `data` has come, as `useRecord` and `useOptions` say it. */
  loading?: boolean
  failed?: boolean
  refresh?: () => unknown
  /** Said where there is nothing to choose. `emptyAction` leads on from there, and stands below what there is. */
  emptyLabel?: string
  emptyAction?: { label: string; press: () => void }
  /** Stands in the field that a long list is searched with. */
  searchHint?: string
  /** A number and its text name the same option. */
  value?: Value | string | number | null
  onChange: (value: Value) => void
  onClose?: () => void
  /** Whether a choice closes the sheet. */
  autoClose?: boolean
  /** A button confirms the choice, and nothing else closes the sheet. */
  onSubmit?: () => void
  /** Whether there is a button at the foot; without one the choice, the cross and a press beside the sheet close it. */
  hasButton?: boolean
}

/** A sheet with a single choice. It opens at the option chosen so far. */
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
  const isPlaced = useRef(false)
  const place = (top: number) => {
    if (!isPlaced.current) body.current?.scrollTo({ y: Math.max(0, top - ROOM_ABOVE), animated: false })
    isPlaced.current = true
  }
  return (
    <>
      {searchHint !== undefined && <SearchBar placeholder={searchHint} onChange={setWord} onClear={() => setWord('')} />}
      <Radio.Group key={chosen} value={chosen} direction="column" label={title} onChange={choose}>
        {found.map(option => (
          <View
            key={option.value}
            onLayout={option.value === chosen ? ({ nativeEvent }) => place(nativeEvent.layout.y) : undefined}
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

/** The chosen option does not stand at the very top: one sees that there are others above it. */
const ROOM_ABOVE = 88

// The rows have insets of their own.
const styles = createStyle({ list: { paddingHorizontal: 0 }, waiting: { height: 160 }, option: { paddingLeft: 12 } })
