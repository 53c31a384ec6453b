import { createContext, type ReactNode, use } from 'react'
import { Text as BaseText, StyleSheet, type TextProps } from 'react-native'
import { browserStyle } from './browserStyle'
import { PageDepth } from './layers/PageDepth'

/**
 * Renders plain text as a single `<div>`. The touch, layout and nesting support of React Native's Text costs more than the
 * rendering itself.
 */
export function Text(props: TextProps & { ref?: React.Ref<BaseText> }) {
  const isWithin = use(WithinText)
  if (use(PageDepth) !== 'near') return null
  const { style, numberOfLines = 0, testID, children, ...others } = props
  if (isWithin || Object.keys(others).length > 0 || !isWords(children)) {
    return (
      <WithinText value>
        <BaseText {...props} style={[numberOfLines > 1 && styles.cut, style]} />
      </WithinText>
    )
  }
  const lines = numberOfLines > 1 ? [styles.lines, { WebkitLineClamp: numberOfLines }] : numberOfLines === 1 && styles.line
  return (
    <div dir="auto" data-testid={testID} {...browserStyle(styles.text$raw, lines, style)}>
      {children}
    </div>
  )
}

const WithinText = createContext(false)

const isWords = (children: ReactNode): boolean =>
  Array.isArray(children) ? children.every(isWords) : typeof children !== 'object' || children === null

// The default styles of react-native-web's Text. The `$raw` suffix generates one class instead of one per property.
const styles = StyleSheet.create({
  text$raw: {
    backgroundColor: 'transparent',
    border: '0 solid black',
    boxSizing: 'border-box',
    color: 'black',
    display: 'inline',
    font: '14px System',
    margin: 0,
    padding: 0,
    position: 'relative',
    textAlign: 'start',
    textDecoration: 'none',
    whiteSpace: 'pre-wrap',
    wordWrap: 'break-word',
  } as object,
  line: { maxWidth: '100%', overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: 'nowrap', wordWrap: 'normal' } as object,
  // Safari before 16 and Chrome before 90 do not support `overflow: clip`.
  cut: { overflow: 'hidden' },
  lines: {
    display: '-webkit-box',
    maxWidth: '100%',
    overflow: 'hidden',
    textOverflow: 'ellipsis',
    WebkitBoxOrient: 'vertical',
  } as object,
})
