import type { ViewStyle } from 'react-native'

/** For one of many rows in a page that scrolls as a whole: browsers lay it out and paint it when it comes near. Phones do so anyway. */
export const nearOnly = { contentVisibility: 'auto', containIntrinsicSize: 'auto 140px' } as ViewStyle
