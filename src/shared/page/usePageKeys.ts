import type { RefObject } from 'react'
import type { View } from 'react-native'

/** Phones scroll by touch. */
export function usePageKeys(_page: RefObject<View | null>) {}
