import { use } from 'react'
import { Box } from '@/kit/Box'
import { ScreenWidth, scaleSize } from '@/kit/screen'
import { contentWidth } from '../designStyle'
import type { WidgetProps } from '../designTypes'
import { LinkedPicture, type Picture } from '../LinkedPicture'

type Config = {
  height?: number
  /** "x": rows; "y": columns. */
  structure?: 'x' | 'y'
  /** Proportions such as "1:2", of the rows or columns and of the pictures in each. */
  data?: { proportion?: string; children?: { proportion?: string; images?: Picture[] }[] }
}

/** Pictures in rows or columns. */
export function DesignLayout({ designContext, gotoPage }: WidgetProps<Config>) {
  const { structure = 'x', data = {}, __styles } = designContext
  const screen = use(ScreenWidth)
  const width = contentWidth(screen, __styles)
  const height = scaleSize(designContext.height ?? 0, screen)
  const isRows = structure === 'x'
  // Rows or columns without a proportion are not shown.
  const lineCount = data.proportion?.split(':').length ?? 0
  const lines = divide(isRows ? height : width, data.proportion, data.children?.slice(0, lineCount))

  return (
    <Box style={{ height, flexDirection: isRows ? 'column' : 'row' }}>
      {lines.map(({ part: { proportion, images }, size: thickness }, index) => (
        <Box key={index} style={{ flexDirection: isRows ? 'row' : 'column' }}>
          {divide(isRows ? width : height, proportion, images).map(({ part, size }, at) => (
            <LinkedPicture
              key={at}
              picture={part}
              width={isRows ? size : thickness}
              height={isRows ? thickness : size}
              gotoPage={gotoPage}
            />
          ))}
        </Box>
      ))}
    </Box>
  )
}

/** Divides a length among the parts by their proportions. Missing proportions count as 1. */
export function divide<Part>(length: number, proportion = '', parts: Part[] = []) {
  const shares = proportion.split(':').map(share => Number.parseInt(share, 10))
  const shareOf = (index: number) => shares[index] || 1
  const whole = parts.reduce((sum, _, index) => sum + shareOf(index), 0)
  return parts.map((part, index) => ({ part, size: (length / whole) * shareOf(index) }))
}
