import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { overrideStyles, type StyleOverrides } from '@/kit/style'
import { Text } from '@/kit/Text'
import { ListItem } from './ListItem'
import { listStyles } from './listStyles'

type Props = {
  children?: ReactNode
  renderHeader?: ReactNode | (() => ReactNode)
  renderFooter?: ReactNode | (() => ReactNode)
  listBodyStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof listStyles>
}

/** Rows on a white background, with an optional header and footer. */
export function List({ children, renderHeader, renderFooter, listBodyStyle, style, ...props }: Props) {
  const styles = overrideStyles(listStyles, props.styles)
  const edge = (content: Props['renderHeader'], textStyle: ViewStyle, testID: string) => {
    const drawn = typeof content === 'function' ? content() : content
    if (typeof drawn !== 'string' && typeof drawn !== 'number') return drawn
    return (
      drawn !== '' && (
        <Text style={textStyle} testID={testID}>
          {drawn}
        </Text>
      )
    )
  }
  return (
    <View style={style}>
      {edge(renderHeader, styles.Header, 'header')}
      <View style={[styles.Body, listBodyStyle]} testID="list-view">
        {children}
      </View>
      {edge(renderFooter, styles.Footer, 'footer')}
    </View>
  )
}

List.Item = ListItem
