import { isValidElement, type ReactNode, useEffect, useId, useRef, useState } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewProps, type ViewStyle } from 'react-native'
import { SnapStrip, type SnapStripHandle } from './Carousel/SnapStrip'
import { setOpenRow, tellTouch } from './openRow'
import { Pressable } from './Pressable'
import { standStill } from './standStill'
import { createStyle } from './style'
import { Text } from './Text'
import { useWidth } from './useWidth'

type Action = {
  text?: ReactNode
  onPress?: () => void
  /** Its width is the button's; 72 without one. */
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

type Props = ViewProps & {
  left?: Action[]
  right?: Action[]
  /** Closes the row after a press on one of its buttons. */
  autoClose?: boolean
  /** Closes an open row when it becomes true. */
  close?: boolean
  disabled?: boolean
  onOpen?: () => void
  onClose?: () => void
}

/** What the last row was measured as: the next one in a list need not be drawn twice. */
let usualWidth = 0

/**
 * A row that slides sideways to uncover buttons: under a finger, a dragging mouse, or when the keyboard or a screen
 * reader reaches them.
 */
export function SwipeAction({ left, right, autoClose, close, disabled, onOpen, onClose, style, children, ...props }: Props) {
  const row = useId()
  const box = useRef<View>(null)
  const strip = useRef<SnapStripHandle>(null)
  const [width, measure] = useWidth(usualWidth)
  const [isOpen, setOpen] = useState(false)

  useEffect(() => {
    usualWidth = width
  }, [width])

  const before = disabled ? [] : (left ?? [])
  const after = disabled ? [] : (right ?? [])
  const [leftWidth, rightWidth] = [widthOf(before), widthOf(after)]
  const stops = [...(leftWidth ? [0] : []), leftWidth, ...(rightWidth ? [leftWidth + rightWidth] : [])]
  const closed = leftWidth ? 1 : 0
  const isLocked = !leftWidth && !rightWidth
  const slideBack = () => strip.current?.goTo(closed)

  useEffect(() => {
    if (close) slideBack()
  }, [close])
  useEffect(() => standStill(isLocked ? null : box.current), [isLocked])

  if (!left && !right) {
    return (
      <View style={style} {...props}>
        {children}
      </View>
    )
  }

  const settle = (stop: number) => {
    const opened = stop !== closed
    if (opened === isOpen) return
    setOpen(opened)
    if (!opened) return onClose?.()
    setOpenRow({ row, slideBack })
    onOpen?.()
  }
  const onDone = autoClose ? slideBack : undefined

  return (
    <View ref={box} style={[styles.row, style]} onLayout={measure} {...tellTouch(row)} {...props}>
      <SnapStrip ref={strip} stops={stops} first={closed} locked={isLocked} onSettle={settle}>
        <Buttons actions={before} seam={{ marginRight: 1 }} onDone={onDone} />
        <View style={{ width: width || '100%' }}>
          {children}
          {isOpen && <Pressable label="收起" style={StyleSheet.absoluteFill} onPress={slideBack} />}
        </View>
        <Buttons actions={after} seam={{ marginLeft: 1 }} onDone={onDone} />
      </SnapStrip>
    </View>
  )
}

/** Where a point is no whole number of pixels, their colour would show at the edge of the closed row: hence the `seam`. */
const Buttons = ({ actions, seam, onDone }: { actions: Action[]; seam: ViewStyle; onDone?: () => void }) =>
  actions.map((action, index) => (
    <Pressable
      key={index}
      style={[styles.button, action.style, { width: buttonWidth(action) - 1 }, seam]}
      onPress={() => {
        action.onPress?.()
        onDone?.()
      }}
    >
      {isValidElement(action.text) ? action.text : <Text style={[styles.text, action.textStyle]}>{action.text}</Text>}
    </Pressable>
  ))

const widthOf = (actions: Action[]) => actions.reduce((sum, action) => sum + buttonWidth(action), 0)

function buttonWidth(action: Action) {
  const width = StyleSheet.flatten(action.style)?.width
  return typeof width === 'number' ? width : 72
}

const styles = createStyle({
  row: { overflow: 'hidden' },
  button: { alignItems: 'center', justifyContent: 'center' },
  text: { textAlign: 'center' },
})
