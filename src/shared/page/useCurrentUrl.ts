import { NavigationRouteContext, useLinkBuilder } from '@react-navigation/native'
import { useContext } from 'react'
import { useEnv } from '@/core/environment'
import { NavigationService } from '@/core/navigation'
import { useParams } from './useParams'

/** The page's route, parameters and public address, for share links and analytics. */
export function useCurrentUrl() {
  const env = useEnv()
  const params = useParams()
  const { buildHref } = useLinkBuilder()
  const routeName = useContext(NavigationRouteContext)?.name ?? NavigationService.getCurrentNav()?.name ?? ''
  const path = (routeName && buildHref(routeName, params)) || ''
  return { routeName, url: env.url + path, params, path }
}
