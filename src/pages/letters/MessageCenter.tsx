import { useRef } from 'react'
import { useIntl } from '@/core/intl'
import { Pressable } from '@/kit/Pressable'
import { confirm } from '@/shared/dialogs/dialogs'
import { type ListHandle, PagedList } from '@/shared/lists/PagedList'
import { PageSpinner } from '@/shared/page/PageSpinner'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { Icon } from '@/shared/pictures/Icon'
import { useAction } from '@/shared/reading/useAction'
import { LetterCard } from './LetterCard'
import { cleanAllRead, getMessageList, type Letter, updateMessageRead } from './service'

export default function MessageCenter() {
  const { formatMessage } = useIntl()
  const list = useRef<ListHandle<Letter>>(null)
  const read = async (id: number) => {
    await updateMessageRead(id)
    await list.current?.refresh()
  }
  const readAll = useAction(async () => {
    await cleanAllRead()
    await list.current?.refresh()
  })
  const confirmReadAll = async () => {
    const title = formatMessage({ id: 'user.userCenter.hint', defaultMessage: '提示' })
    const question = formatMessage({ id: 'user.userCenter.confirmToDelete', defaultMessage: '是否全部标记已读？' })
    if (await confirm(title, question, { activeOk: true })) await readAll.run()
  }
  return (
    <PageWrapper
      title={formatMessage({ id: 'trade.itemDetail.message', defaultMessage: '消息' })}
      rightContent={
        <Pressable label="全部标记已读" onPress={confirmReadAll}>
          <Icon type="icon-clear" size="md" />
        </Pressable>
      }
    >
      <PagedList
        ref={list}
        getData={getMessageList}
        query={{}}
        keyOf={({ messageId }) => messageId}
        isOnShow={false}
        emptyLabel="暂无消息"
        renderItem={letter => <LetterCard letter={letter} onRead={() => read(letter.id)} />}
      />
      <PageSpinner visible={readAll.busy} />
    </PageWrapper>
  )
}
