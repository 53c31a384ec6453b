import type { ViewProps } from 'react-native'
import { trackEvent } from '@/core/analytics'
import { ExposeView } from '@/core/ExposeView'
import { request } from '@/core/request'
import { useRecord } from '@/shared/reading/useRecord'
import type { WidgetProps } from './designTypes'

/** `isLaunchSchedule`: "1" if the widget shows a campaign plan from the backend instead of its own settings. */
export type ScheduleConfig = { isLaunchSchedule?: string; launchScheduleId?: number | string }

export type LaunchScheduleInfo = {
  imageList?: { imageUrl?: string; linkUrl?: string; title?: string }[]
  newsList?: { content?: string; linkUrl?: string; backgroundColor?: string; iconUrl?: string }[]
}

const getLaunchSchedule = async (launchScheduleId?: number | string) =>
  (await request<LaunchScheduleInfo | undefined>('/api/vantle/placementPlan/info', { data: { launchScheduleId } })) ?? {}

/** The campaign plan of a widget; undefined if there is none, or if it is loading or has failed. */
export function useLaunchSchedule({ isLaunchSchedule, launchScheduleId }: ScheduleConfig) {
  const plan = useRecord({
    getData: getLaunchSchedule,
    args: launchScheduleId,
    enabled: isLaunchSchedule === '1',
    isPublic: true,
  })
  return { schedule: plan.data, isLoading: plan.loading && !plan.data }
}

type Props = WidgetProps<ScheduleConfig>

/** Tracks once that the content of a plan was seen. */
export function ScheduleView({ id, designContext, currentPageName, children, style }: Props & ViewProps) {
  return (
    <ExposeView
      nativeID={id}
      isExpose={designContext.isLaunchSchedule === '1'}
      exposeParams={{ Um_Event_Id: 'Um_Event_PageExposure', ...planKeys(designContext, currentPageName) }}
      style={style}
    >
      {children}
    </ExposeView>
  )
}

export function trackScheduleClick({ designContext, currentPageName, currentUrl = '' }: Props, link = '') {
  if (designContext.isLaunchSchedule !== '1') return
  trackEvent({
    eventId: 'Um_Event_pageClick',
    args: {
      ...planKeys(designContext, currentPageName),
      Um_Key_TargetUrl: link,
      Um_Key_Url: currentUrl,
      Um_Key_GoodsID: '',
      Um_key_ShopID: '',
      Um_Key_SalePrice: '',
      Um_Key_ActivityPrice: '',
    },
  })
}

const planKeys = ({ launchScheduleId = '' }: ScheduleConfig, pageName = '') => ({
  Um_Key_ComponentType: '投放模块',
  Um_Key_ElementInfo: '',
  Um_Key_launchPlanID: String(launchScheduleId),
  Um_Key_PageName: pageName,
})
