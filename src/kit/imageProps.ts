import type { StyleProp, ViewStyle } from 'react-native'

/** A picture of the app package, or one to be loaded. */
export type ImageSource = number | { uri?: string | null; width?: number; height?: number } | null

export type ImageProps = {
  source?: ImageSource
  /** Shown until the picture is there, and in its place when it does not come. */
  defaultSource?: ImageSource
  resizeMode?: 'contain' | 'cover' | 'stretch' | 'center'
  /** What the picture shows, for screen readers. Without it the picture only decorates. */
  label?: string
  style?: StyleProp<Omit<ViewStyle, 'overflow'>>
  testID?: string
  /** Gets the picture's own size. */
  onLoad?: (size: { width: number; height: number }) => void
  onError?: () => void
}

export const fits = { contain: 'contain', cover: 'cover', stretch: 'fill', center: 'scale-down' } as const

/** An address may leave out its scheme ("//cdn…"). */
export const withScheme = (uri?: string | null) => (uri?.startsWith('//') ? `https:${uri}` : (uri ?? undefined))
