import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native'
import { Drawing } from '@/kit/Drawing'
import { createStyle, overrideStyles, type StyleOverrides } from '@/kit/style'
import { Text } from '@/kit/Text'
import { importChunk } from '@/platform/importChunk'
import { useRecord } from '@/shared/reading/useRecord'

type Props = {
  value: string
  /** A barcode shows its text below. */
  type?: 'qrcode' | 'barcode'
  /** Width and height of a QR code. */
  size?: number
  bgColor?: string
  fgColor?: string
  format?: string
  /** The width of the narrowest bar. */
  width?: number
  /** The height of the bars. */
  height?: number
  displayValue?: boolean
  /** Replaces the value below a barcode. */
  text?: string
  textStyle?: StyleProp<TextStyle>
  wrapperStyle?: StyleProp<ViewStyle>
  styles?: StyleOverrides<typeof sheet>
}

/** Renders a text as a QR code or a barcode. */
export function RNBarcode({
  value,
  type = 'qrcode',
  size = 128,
  bgColor = '#fff',
  fgColor = '#000',
  format = 'CODE128',
  ...props
}: Props) {
  const { width = 2, height = 100, displayValue = true } = props
  const isSquare = type === 'qrcode'
  const code = useRecord({
    getData: draw,
    args: [value, isSquare ? 'qrcode' : format] as const,
  }).data
  const box = isSquare ? { width: size, height: size } : { width: (code?.modules ?? 0) * width, height }
  const styles = overrideStyles(sheet, props.styles)

  return (
    <View style={props.wrapperStyle}>
      <View
        accessible
        accessibilityRole="image"
        accessibilityLabel={isSquare ? '二维码' : `条形码 ${value}`}
        style={[box, { backgroundColor: bgColor }]}
      >
        {code && (
          <Drawing
            {...box}
            canvas={[code.modules, isSquare ? code.modules : 1]}
            shapes={[{ d: code.path, color: fgColor, solid: true }]}
          />
        )}
      </View>
      {!isSquare && displayValue && (
        <Text style={[styles.value, { color: fgColor }, props.textStyle]}>{props.text || value}</Text>
      )}
    </View>
  )
}

async function draw([text, kind]: readonly [string, string]) {
  const { drawBars, drawSquares } = await importChunk(() => import('./codes'))
  return kind === 'qrcode' ? drawSquares(text) : drawBars(text, kind)
}

const sheet = createStyle({ value: { marginTop: 2, textAlign: 'center', fontSize: 14, lineHeight: 20 } })
