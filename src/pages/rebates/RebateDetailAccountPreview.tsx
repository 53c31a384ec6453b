import { ScrollView } from 'react-native'
import { Card, fieldsOf, type Row } from '@/shared/cards/Card'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { plain } from '@/shared/rules/terms'
import { useRule } from '@/shared/rules/useRule'
import { labelOf } from '@/vocabulary/dictionary'
import { type ClientScope, getRebateDetail } from './service'
import { LEVEL_OBJECT_MAP } from './words'

/** The promotion amounts of the customers in a target group. */
export default function RebateDetailAccountPreview() {
  const { id, line = 0 } = useParams('RebateDetailAccountPreview')
  const rule = useRule('RebateDetail', id, getRebateDetail)
  const scopes = rule.data?.clientWayList?.[Number(line)]?.clientScopeList
  return (
    <PageWrapper title="返利账户预览">
      <Answer
        of={{ ...rule, data: scopes?.filter(({ clientUseType }) => clientUseType === 'WHITE') }}
        emptyLabel="暂无可查看的客户"
      >
        {clients => (
          <ScrollView contentContainerStyle={{ paddingBottom: 12 }}>
            {clients.map((client, index) => (
              <Card key={index} showLine={false} fields={fieldsOf(rows, client)} />
            ))}
          </ScrollView>
        )}
      </Answer>
    </PageWrapper>
  )
}

const rows: Row<ClientScope>[] = [
  plain('客户id', ({ scopeId }) => scopeId),
  plain('客户名称', ({ scopeName }) => labelOf(LEVEL_OBJECT_MAP, scopeName, scopeName)),
  plain('推广费金额', ({ promotionAmt }) => promotionAmt),
]
