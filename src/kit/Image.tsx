import { Image as CachedImage } from 'expo-image'
import { fits, type ImageProps, type ImageSource, withScheme } from './imageProps'

export function Image({ source, defaultSource, resizeMode = 'contain', label, style, onLoad, ...props }: ImageProps) {
  return (
    <CachedImage
      {...props}
      source={complete(source)}
      placeholder={complete(defaultSource)}
      contentFit={fits[resizeMode]}
      placeholderContentFit={fits[resizeMode]}
      onLoad={onLoad && (({ source: { width, height } }) => onLoad({ width, height }))}
      accessible={label !== undefined}
      accessibilityLabel={label}
      style={style}
    />
  )
}

const complete = (source?: ImageSource) =>
  source && typeof source === 'object' ? { ...source, uri: secure(withScheme(source.uri)) } : source

/** Released apps load nothing by plain HTTP. Browsers mend such addresses themselves. */
const secure = (uri?: string) => (__DEV__ ? uri : uri?.replace(/^http:/, 'https:'))
