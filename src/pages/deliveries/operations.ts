import { NavigationService } from '@/core/navigation'
import { type Action, change } from '@/shared/cards/ActionRow'
import { startWaiting } from '@/shared/reading/startWaiting'
import { type DeliveryOrder, deliveryCancel, deliveryConfirm, getDeliveryMapInfo } from './service'

/** The dealer's actions for a pick-up order. `reread` refetches the order. */
export function operationsOf({ id, deliveryStatus: status }: DeliveryOrder, reread: () => unknown): Action[] {
  const isOneOf = (...states: (typeof status)[]) => states.includes(status)
  return [
    {
      label: '编辑',
      when: isOneOf('REJECTED', 'PENDING_ORDER'),
      press: () =>
        NavigationService.navigate('DeliveryOrderCreate', {
          deliveryOrderId: id,
          ...(status === 'PENDING_ORDER' && { pageType: 'pending_edit' as const }),
        }),
    },
    {
      label: '取消提货',
      when: isOneOf('TO_CONFIRMED', 'REJECTED'),
      press: () =>
        change({
          ask: ['取消提货', '取消针对所选的商品发起提货'],
          send: () => deliveryCancel(id),
          done: '取消成功',
          reread,
        }),
    },
    {
      label: '查看物流',
      when: isOneOf('SHIPPING', 'ARRIVAL', 'SIGNED'),
      press: async () => {
        const isWaiting = startWaiting()
        const answer = await getDeliveryMapInfo(id)
        if (isWaiting()) NavigationService.navigate('WebPage', { uri: answer?.value ?? '', title: '物流信息' })
      },
    },
    {
      label: '确认收货',
      look: 'main',
      when: isOneOf('SHIPPING', 'ARRIVAL'),
      press: () => change({ ask: ['确认收货', '确认已收到全部产品'], send: () => deliveryConfirm(id), done: '提货成功', reread }),
    },
  ]
}
