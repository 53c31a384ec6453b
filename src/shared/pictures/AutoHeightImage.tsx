import { useState } from 'react'
import { CommonImage } from '@/kit/CommonImage'
import { cdnPath } from '@/vocabulary/pictures'

/** A whole picture at this width, as high as it wants to be. Until it is there it counts as twice as wide as high. */
export function AutoHeightImage({ width, uri }: { width: number; uri: string }) {
  const [loaded, setLoaded] = useState({ uri: '', share: 0 })
  const share = loaded.uri === uri ? loaded.share : 0.5
  return (
    <CommonImage
      source={{ uri: cdnPath({ src: uri, width }) }}
      style={{ width, height: width * share }}
      onLoad={size => size.width && setLoaded({ uri, share: size.height / size.width })}
    />
  )
}
