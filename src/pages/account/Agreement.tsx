import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Checkbox } from '@/kit/Checkbox'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'

type Props = {
  checked: boolean
  onChange: (checked: boolean) => void
  text: string
  /** Links to the articles, after the text. */
  children?: ReactNode
}

/** Checkbox with the terms that must be accepted. */
export const Agreement = ({ checked, onChange, text, children }: Props) => (
  <View style={styles.terms}>
    <Checkbox
      checked={checked}
      onChange={onChange}
      checkedColor={themes.$primaryColor}
      style={styles.box}
      styles={{ icon: { marginRight: 6 } }}
    >
      <Text style={styles.term}>{text}</Text>
    </Checkbox>
    {children}
  </View>
)

export const Term = ({ children }: { children: string }) => <Text style={styles.term}>{children}</Text>

/** Opens an article without toggling the checkbox. */
export const ArticleLink = ({ title, open }: { title: string; open: () => void }) => (
  <Pressable accessibilityRole="link" onPress={open}>
    <Text style={[styles.term, styles.article]}>{title}</Text>
  </Pressable>
)

const styles = createStyle({
  terms: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', rowGap: 4, marginHorizontal: 12, marginTop: 12 },
  box: { maxWidth: '100%' },
  term: { flexShrink: 1, fontSize: 12, lineHeight: 20, color: '$colorTextAssist' },
  article: { color: '$primaryColor' },
})
