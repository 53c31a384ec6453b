import { NavigationService } from '@/core/navigation'
import { type Action, change } from '@/shared/cards/ActionRow'
import { type CustomItemApply, cancelFn } from './service'

/** The dealer's actions for a request. */
export const operationsOf = ({ id, applyStatus }: CustomItemApply, reread: () => unknown): Action[] => [
  {
    label: { id: 'user.customApply.flatList.cancel', defaultMessage: '取消申请' },
    when: applyStatus === 'AUDITING',
    press: () => change({ ask: '确定要取消该申请?', send: () => cancelFn(id), done: '取消成功', reread }),
  },
  {
    label: { id: 'user.customApply.flatList.order', defaultMessage: '下单' },
    look: 'main',
    when: applyStatus === 'TO_TRADE',
    press: () => NavigationService.navigate('CustomApplyOrder', { applyId: id }),
  },
]
