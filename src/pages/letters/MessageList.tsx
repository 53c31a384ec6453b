import { useIntl } from '@/core/intl'
import { PagedList } from '@/shared/lists/PagedList'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { LetterCard } from './LetterCard'
import { getMessageList } from './service'

/** The messages of `MessageCenter`, without marking them as read. */
export default function MessageList() {
  const { formatMessage } = useIntl()
  return (
    <PageWrapper title={formatMessage({ id: 'user.userMessage.messageList', defaultMessage: '消息列表' })}>
      <PagedList
        getData={getMessageList}
        query={{}}
        keyOf={({ messageId }) => messageId}
        isOnShow={false}
        emptyLabel="暂无消息"
        renderItem={letter => <LetterCard letter={letter} />}
      />
    </PageWrapper>
  )
}
