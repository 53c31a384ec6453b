import type { RefObject } from 'react'
import type { View } from 'react-native'

/** Only browsers have these keys. */
export function usePageKeys(_page: RefObject<View | null>) {}
