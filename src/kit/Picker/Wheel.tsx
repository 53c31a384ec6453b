import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet, View } from 'react-native'
import { useMouseScroll } from '@/kit/Carousel/useMouseScroll'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'

type Props = {
  labels: string[]
  /** Index of the selected row. */
  index: number
  onChange: (index: number) => void
  /** Accessible name. */
  label?: string
}

/** A column of rows that can be turned by touch, mouse, wheel or arrow keys, and always snaps to a row. */
export function Wheel({ labels, index, onChange, label }: Props) {
  const view = useRef<ScrollView>(null)
  // Constant, because phones scroll to `contentOffset` on every change, even during a gesture.
  const [start] = useState({ x: 0, y: index * rowHeight })
  const currentRow = useRef(-1)
  const isHeld = useRef(false)
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useMouseScroll(view, true)

  const align = (animated: boolean) => {
    currentRow.current = index
    view.current?.scrollTo({ y: index * rowHeight, animated })
  }
  const turnTo = (row: number) => {
    const next = Math.max(0, Math.min(row, labels.length - 1))
    if (next === currentRow.current) return
    currentRow.current = next
    onChange(next)
  }

  // Does not move the wheel while the user turns it. It snaps into place once it rests.
  useLayoutEffect(() => {
    if (restTimer.current === undefined && currentRow.current !== index) align(false)
  }, [index])
  const handleRest = useEffectEvent(() => {
    // A finger may pause during a drag.
    if (isHeld.current) return
    restTimer.current = undefined
    align(true)
  })
  const awaitRest = () => {
    clearTimeout(restTimer.current)
    restTimer.current = setTimeout(() => handleRest(), 150)
  }
  const hold = () => {
    isHeld.current = true
  }
  const letGo = () => {
    isHeld.current = false
    awaitRest()
  }
  useEffect(() => () => clearTimeout(restTimer.current), [])

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    turnTo(Math.round(nativeEvent.contentOffset.y / rowHeight))
    awaitRest()
  }
  const step = (row: number) => {
    turnTo(row)
    view.current?.scrollTo({ y: currentRow.current * rowHeight, animated: false })
  }
  const keys = {
    onKeyDown(event: { key: string; preventDefault: () => void }) {
      const row = { ArrowDown: index + 1, ArrowUp: index - 1, Home: 0, End: labels.length - 1 }[event.key]
      if (row === undefined) return
      event.preventDefault()
      step(row)
    },
  }

  return (
    <View
      {...keys}
      style={styles.wheel}
      accessible
      tabIndex={0}
      accessibilityRole="adjustable"
      accessibilityLabel={label}
      aria-valuemin={0}
      aria-valuemax={labels.length - 1}
      aria-valuenow={index}
      aria-valuetext={labels[index]}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={event => step(event.nativeEvent.actionName === 'increment' ? index + 1 : index - 1)}
    >
      <ScrollView
        ref={view}
        testID="wheel"
        tabIndex={-1}
        contentOffset={start}
        // With `pagingEnabled`, browsers snap to each child. Phones need the offsets. Android truncates `snapToInterval` to pixels,
        // which adds up to a whole row in a long list.
        pagingEnabled
        snapToOffsets={labels.map((_, row) => row * rowHeight)}
        decelerationRate="fast"
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={onScroll}
        // Browsers fire the touch events, phones the drag events.
        onTouchStart={hold}
        onTouchEnd={letGo}
        onScrollBeginDrag={hold}
        onScrollEndDrag={letGo}
      >
        {margin}
        {margin}
        {labels.map((text, row) => (
          <Text
            key={row}
            style={styles.row}
            numberOfLines={1}
            onPress={() => view.current?.scrollTo({ y: row * rowHeight, animated: true })}
          >
            {text}
          </Text>
        ))}
        {margin}
        {margin}
      </ScrollView>
      <View style={[styles.fade, { top: 0, borderBottomWidth: StyleSheet.hairlineWidth }]} />
      <View style={[styles.fade, { bottom: 0, borderTopWidth: StyleSheet.hairlineWidth }]} />
    </View>
  )
}

const rowHeight = 44
export const wheelHeight = rowHeight * 5

const styles = createStyle({
  wheel: { flex: 1, height: wheelHeight },
  row: {
    height: rowHeight,
    lineHeight: rowHeight,
    paddingHorizontal: 4,
    fontSize: 16,
    color: '$colorText',
    textAlign: 'center',
    userSelect: 'none',
  },
  fade: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: rowHeight * 2,
    pointerEvents: 'none',
    backgroundColor: 'rgba(255, 255, 255, 0.65)',
    borderColor: '$colorBorder',
  },
})

const margin = <View style={{ height: rowHeight }} />
