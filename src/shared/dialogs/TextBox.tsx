import type { ComponentProps } from 'react'
import { TextArea } from '@/kit/Input/TextArea'
import { createStyle } from '@/kit/style'

export const TextBox = ({ style, ...area }: ComponentProps<typeof TextArea>) => (
  <TextArea rows={3} {...area} style={[styles.box, style]} inputStyle={styles.text} />
)

const styles = createStyle({
  box: { borderRadius: '$radius_common', backgroundColor: '$colorBackground' },
  text: { backgroundColor: 'transparent' },
})
