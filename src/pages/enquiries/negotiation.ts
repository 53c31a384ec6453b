import { NavigationService } from '@/core/navigation'
import { type Action, change } from '@/shared/cards/ActionRow'
import { confirm } from '@/shared/dialogs/dialogs'
import { startWaiting } from '@/shared/reading/startWaiting'
import { type Enquiry, getNewsInquiry, inquiryAccept } from './service'

/** The buyer's actions for an enquiry: accept the shop's offer, or make another one. */
export const enquiryActions = ({ id, inquiryDetailStatus: status }: Enquiry, reread: () => unknown): Action[] => [
  { label: '接受', when: status === 'WAIT_OFFER', press: () => acceptOffer(id, reread) },
  {
    label: '报盘',
    look: 'main',
    when: status === 'WAIT_OFFER' || status === 'WAIT_COUNTER_OFFER',
    press: () => NavigationService.navigate('InquirySubmit', { inquiryDetailId: id }),
  },
]

/** Accepts the offer that the buyer has read (`agreed`). Asks again if it changes in the meantime. */
async function acceptOffer(id: number, reread: () => unknown, agreed?: string) {
  const isWaiting = startWaiting()
  const { amt = '-', qty = '-' } = await getNewsInquiry({ inquiryDetailId: id })
  const newest = `最新价：￥${amt}，最新量：${qty}`
  if (newest === agreed) return change({ send: () => inquiryAccept(id), done: '操作成功', reread })
  // The question does not name the enquiry, so the buyer might take it for another one.
  if (!isWaiting()) return
  const title = agreed ? '报价有变动，确认接受' : '确认接受'
  if (await confirm(title, newest, { cancelText: '关闭', maskClosable: true })) await acceptOffer(id, reread, newest)
}
