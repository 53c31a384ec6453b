import type { ViewStyle } from 'react-native'

/**
 * For rows of a page that scrolls as a whole: the browser skips layout and painting until a row comes near the viewport. Phones
 * do that anyway.
 */
export const contentVisibilityAuto = { contentVisibility: 'auto', containIntrinsicSize: 'auto 140px' } as ViewStyle
