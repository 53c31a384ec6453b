import { NavigationRouteContext } from '@react-navigation/native'
import { useContext } from 'react'
import { NavigationService } from '@/core/navigation'

/**
 * The parameters of the page, as its route declares them: `useParams<{ id: number }>()`. Each may be missing, and one
 * that came through an address is text.
 */
export function useParams<Params extends object = Record<string, unknown>>(): Partial<Params> {
  const route = useContext(NavigationRouteContext)
  // What floats above the pages has no route of its own: it belongs to the page that is shown.
  return (route ? (route.params ?? {}) : NavigationService.getParams()) as Partial<Params>
}
