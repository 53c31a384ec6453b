import { NavigationRouteContext } from '@react-navigation/native'
import { useContext } from 'react'
import { NavigationService } from '@/core/navigation'
import type { PageName, Pages } from '@/core/pages'

/** What the page was opened with: `useParams('OrderDetail')`. An address may leave any of it out, and holds nothing but text. */
export function useParams<Name extends PageName>(_page: Name): Partial<Pages[Name]>
export function useParams(): Record<string, unknown>
export function useParams(_page?: PageName): Record<string, unknown> {
  const route = useContext(NavigationRouteContext)
  // What floats above the pages has no route of its own: it belongs to the page that is shown.
  return (route ? (route.params ?? {}) : NavigationService.getParams()) as Record<string, unknown>
}
