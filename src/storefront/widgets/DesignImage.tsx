import { use } from 'react'
import { ScreenWidth, scaleSize } from '@/kit/screen'
import { contentWidth } from '../designStyle'
import type { WidgetProps } from '../designTypes'
import { LinkedPicture, type Picture } from '../LinkedPicture'

/** `_rate`: the aspect ratio. */
type Config = { image?: Picture & { _rate?: number } }

export function DesignImage({ designContext, gotoPage }: WidgetProps<Config>) {
  const { image, __styles } = designContext
  const screen = use(ScreenWidth)
  const width = contentWidth(screen, __styles)
  return (
    <LinkedPicture
      picture={image}
      width={width}
      height={image?._rate ? width / image._rate : scaleSize(200, screen)}
      gotoPage={gotoPage}
    />
  )
}
