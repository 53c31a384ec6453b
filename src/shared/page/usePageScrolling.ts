import type { RefObject } from 'react'
import type { View } from 'react-native'

/** Only browsers have these keys, and space beside the page. */
export function usePageScrolling(_page: RefObject<View | null>) {}
