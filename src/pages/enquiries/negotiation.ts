import { NavigationService } from '@/core/navigation'
import { type Action, change } from '@/shared/cards/ActionRow'
import { confirm } from '@/shared/dialogs/dialogs'
import { type Enquiry, getNewsInquiry, inquiryAccept } from './service'

/** What a buyer can do about an enquiry: take the shop's offer, or make one of his own. */
export const answersTo = ({ id, inquiryDetailStatus: status }: Enquiry, reread: () => unknown): Action[] => [
  { label: '接受', when: status === 'WAIT_OFFER', press: () => accept(id, reread) },
  {
    label: '报盘',
    look: 'main',
    when: status === 'WAIT_OFFER' || status === 'WAIT_COUNTER_OFFER',
    press: () => NavigationService.navigate('InquirySubmit', { inquiryDetailId: id }),
  },
]

/** The shop may have offered something else meanwhile: so he is asked about what holds now. */
async function accept(id: number, reread: () => unknown) {
  const page = NavigationService.getCurrentNav()?.key
  const { amt = '-', qty = '-' } = await getNewsInquiry({ inquiryDetailId: id })
  // Over another page it would seem to be about something else.
  if (NavigationService.getCurrentNav()?.key !== page) return
  const question = `最新价：￥${amt}，最新量：${qty}`
  if (!(await confirm('确认接受', question, { cancelText: '关闭', maskClosable: true }))) return
  await change({ send: () => inquiryAccept(id), done: '操作成功', reread })
}
