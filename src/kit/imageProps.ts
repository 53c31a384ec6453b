import type { StyleProp, ViewStyle } from 'react-native'

/** A bundled image, or one to load. */
export type ImageSource = number | { uri?: string | null; width?: number; height?: number } | null

export type ImageProps = {
  source?: ImageSource
  /** Shown while the image loads and when it fails. */
  defaultSource?: ImageSource
  resizeMode?: 'contain' | 'cover' | 'stretch' | 'center'
  /** Alternative text. Without it, the image is decorative. */
  label?: string
  /** Set for the most prominent picture of the first screen. Browsers load all others once they are near the viewport. */
  priority?: 'high'
  style?: StyleProp<Omit<ViewStyle, 'overflow'>>
  testID?: string
  /** Called with the image's natural size. */
  onLoad?: (size: { width: number; height: number }) => void
  onError?: () => void
}

export const fits = { contain: 'contain', cover: 'cover', stretch: 'fill', center: 'scale-down' } as const

/** Adds the scheme to protocol-relative URLs ("//cdn…"). */
export const withScheme = (uri?: string | null) => (uri?.startsWith('//') ? `https:${uri}` : (uri ?? undefined))
