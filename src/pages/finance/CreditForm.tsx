import { Toast } from '@/kit/Toast'
import { type Entry, RecordForm } from '@/shared/forms/RecordForm'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useLeave } from '@/shared/page/useLeave'
import { useCommit } from '@/shared/reading/useCommit'
import { useNow } from '@/shared/reading/useNow'
import { useRecord } from '@/shared/reading/useRecord'
import { FLOAT_WITH_DECI } from '@/vocabulary/patterns'
import { applyProjectCreditFn, asOptions, type CreditApplication, getAreas, getCreditLimit, getPlates } from './service'

type Application = Omit<CreditApplication, 'creditType' | 'amount'> & { amount: string }

type Props = {
  creditType: CreditApplication['creditType']
  title: string
  /** Error message for amounts above the limit. The limit is appended. */
  aboveLimit: string
  /** Maximum length of the reason. */
  mostWords: number
  /** Values passed to the page. */
  known: Partial<Application>
}

/** Form to apply for more credit. */
export function CreditForm({ creditType, title, aboveLimit, mostWords, known }: Props) {
  const leave = useLeave()
  const today = new Date(useNow())
  const limit = useRecord({ getData: getCreditLimit })
  // Pending applications are not listed anywhere, so there is no `find`.
  const send = useCommit({ name: '提交授信申请', send: applyProjectCreditFn, resultPage: '授信管理' })
  const apply = async ({ amount, limitedUsed = false, ...application }: Application) => {
    const plate = known.authorizationFromId && { authorizationFromId: known.authorizationFromId }
    await send({ ...application, ...plate, limitedUsed, amount: Number(amount), creditType })
    Toast.success('申请成功')
    leave()
  }
  const entriesUnder = (maxAmount: number): Entry<Application>[] => [
    {
      name: 'authorizationFromId',
      label: '所属板块',
      kind: 'choice',
      options: async () => asOptions(await getPlates()),
      missing: '请选择所属板块',
      when: () => !known.authorizationFromId,
    },
    { name: 'limitedUsed', label: '是否限制项目', kind: 'switch', when: () => creditType === 'PROJECT' },
    {
      name: 'relatedOrderNo',
      label: '指定合同单号',
      missing: '指定合同单号不能为空',
      when: ({ limitedUsed }) => limitedUsed,
    },
    {
      name: 'authorizationToId',
      label: '授予区域公司',
      hint: '请选择',
      kind: 'choice',
      options: async () => asOptions(await getAreas()),
      missing: '请选择授予区域公司',
    },
    {
      name: 'amount',
      label: '申请额度(元)',
      input: { inputMode: 'decimal' },
      missing: '请输入申请额度',
      wrong: amount => {
        if (!FLOAT_WITH_DECI.test(amount)) return '申请额度请输入有效数值,最多两位小数'
        return Number(amount) > maxAmount && `${aboveLimit}${maxAmount}元`
      },
    },
    {
      name: 'alterPeriodOfValidity',
      label: '申请有效期',
      hint: '请选择有效截止日期',
      kind: 'day',
      first: today,
      missing: '有效截止日期不能为空',
    },
    {
      name: 'alterReason',
      label: '申请原因',
      kind: 'lines',
      most: mostWords,
      missing: `申请原因, 1-${mostWords}个字符`,
    },
  ]
  return (
    <PageWrapper title={title}>
      <Answer of={{ ...limit, data: limit.data === undefined ? undefined : { most: limit.data } }}>
        {({ most: maxAmount }) => (
          <RecordForm entries={entriesUnder(maxAmount)} initialValues={known} submitText="提交" onSubmit={apply} />
        )}
      </Answer>
    </PageWrapper>
  )
}
