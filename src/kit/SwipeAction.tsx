import { isValidElement, type ReactNode, useEffect, useId, useRef, useState } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewProps, type ViewStyle } from 'react-native'
import { SnapStrip, type SnapStripHandle } from './Carousel/SnapStrip'
import { lockWhileScrolling } from './lockWhileScrolling'
import { rowTouchProps, setOpenRow } from './openRow'
import { Pressable } from './Pressable'
import { createStyle } from './style'
import { Text } from './Text'
import { useWidth } from './useWidth'

type Action = {
  text?: ReactNode
  onPress?: () => void
  /** Its `width` sets the width of the button. Defaults to 72. */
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

/** Width of the last measured row, so that the next row in a list does not render twice. */
let lastWidth = 0

/**
 * A row that slides sideways to reveal buttons: by touch, by dragging it with the mouse, or when the keyboard or a screen reader
 * focuses a button.
 */
export function SwipeAction({ left, right, autoClose, close, disabled, onOpen, onClose, style, children, ...props }: Props) {
  const row = useId()
  const box = useRef<View>(null)
  const strip = useRef<SnapStripHandle>(null)
  const [width, measure] = useWidth(lastWidth)
  const [isOpen, setOpen] = useState(false)

  useEffect(() => {
    lastWidth = width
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
  useEffect(() => lockWhileScrolling(isLocked ? null : box.current), [isLocked])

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
    <View ref={box} style={[styles.row, style]} onLayout={measure} {...rowTouchProps(row)} {...props}>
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

/** `seam` leaves a gap of one point: rounding to pixels would show the buttons' colour at the edge of the closed row. */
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
