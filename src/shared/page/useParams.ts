import { NavigationRouteContext } from '@react-navigation/native'
import { useContext } from 'react'
import { NavigationService } from '@/core/navigation'
import type { PageName, Pages } from '@/core/pages'

/**
 * The page's parameters: `useParams('OrderDetail')`. A page opened by its address may lack any of them, and gets them as strings.
 */
export function useParams<Name extends PageName>(_page: Name): Partial<Pages[Name]>
export function useParams(): Record<string, unknown>
export function useParams(_page?: PageName): Record<string, unknown> {
  const route = useContext(NavigationRouteContext)
  // Overlays have no route of their own; they use that of the current page.
  return (route ? (route.params ?? {}) : NavigationService.getParams()) as Record<string, unknown>
}
