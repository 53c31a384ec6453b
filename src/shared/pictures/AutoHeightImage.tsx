import { useState } from 'react'
import { CommonImage } from '@/kit/CommonImage'
import { cdnPath } from '@/vocabulary/pictures'

/** A picture with a fixed width and its natural height. Until it has loaded, its height is half its width. */
export function AutoHeightImage({ width, uri }: { width: number; uri: string }) {
  const [loaded, setLoaded] = useState({ uri: '', share: 0 })
  const share = loaded.uri === uri ? loaded.share : 0.5
  return (
    <CommonImage
      source={{ uri: cdnPath({ src: uri, width }) }}
      style={{ width, height: width * share }}
      // Android loads the image again at the new height, and reports the rounded size of the reduced copy. Following that could
      // change the height for ever.
      onLoad={size => loaded.uri !== uri && size.width && setLoaded({ uri, share: size.height / size.width })}
    />
  )
}
