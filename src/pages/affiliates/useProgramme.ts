import { NavigationService } from '@/core/navigation'
import { useLeave } from '@/shared/page/useLeave'
import { useAction } from '@/shared/reading/useAction'
import { useRecord } from '@/shared/reading/useRecord'
import { getProgramme } from './service'

/** Settings of the affiliate programme, and a way to open the affiliates' home page. */
export function useProgramme() {
  const { data } = useRecord({ getData: getProgramme, isOnShow: true })
  const leave = useLeave()
  const goHome = useAction(async () => {
    const { distributeIndexUrl } = data ?? (await getProgramme())
    leave(() => NavigationService.navigate('Activity', { path: distributeIndexUrl }))
  })
  return { ...data, goHome }
}
