import { Image as CachedImage } from 'expo-image'
import { fits, type ImageProps, type ImageSource, withScheme } from './imageProps'

export function Image({ source, defaultSource, resizeMode = 'contain', label, style, ...props }: ImageProps) {
  return (
    <CachedImage
      {...props}
      source={complete(source)}
      placeholder={complete(defaultSource)}
      contentFit={fits[resizeMode]}
      placeholderContentFit={fits[resizeMode]}
      accessible={label !== undefined}
      accessibilityLabel={label}
      style={style}
    />
  )
}

const complete = (source?: ImageSource) =>
  source && typeof source === 'object' ? { ...source, uri: withScheme(source.uri) } : source
