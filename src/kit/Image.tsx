import { Image as CachedImage } from 'expo-image'
import { isAndroid } from '@/platform/flags'
import { toNativeUrl } from '@/platform/toNativeUrl'
import { fits, type ImageProps, type ImageSource, withScheme } from './imageProps'

export function Image({ source, defaultSource, resizeMode = 'contain', label, style, onLoad, ...props }: ImageProps) {
  return (
    <CachedImage
      {...props}
      source={toCachedSource(source)}
      placeholder={toCachedSource(defaultSource)}
      // Otherwise Android shows the placeholder for a moment whenever an image is mounted again. iOS does not limit this cache.
      cachePolicy={isAndroid ? 'memory-disk' : 'disk'}
      contentFit={fits[resizeMode]}
      placeholderContentFit={fits[resizeMode]}
      onLoad={onLoad && (({ source: { width, height } }) => onLoad({ width, height }))}
      accessible={label !== undefined}
      accessibilityLabel={label}
      style={style}
    />
  )
}

/** Leaves out the size. Android would decode the image at that many pixels, so it would be blurred on most screens. */
function toCachedSource(source?: ImageSource) {
  if (!source || typeof source !== 'object') return source
  const uri = withScheme(source.uri)
  return { uri: uri && toNativeUrl(uri) }
}
