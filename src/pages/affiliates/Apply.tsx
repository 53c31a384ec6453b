import { type ReactNode, useRef } from 'react'
import { ScrollView, View } from 'react-native'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Checkbox } from '@/kit/Checkbox'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { texts } from '@/kit/texts'
import { getArticle } from '@/pages/articles/service'
import { type DistributorInfo, refetchDistributor } from '@/shared/affiliates/distributor'
import { EntryForm, type EntryFormHandle } from '@/shared/forms/EntryForm'
import type { Entry } from '@/shared/forms/entries'
import { latinCode } from '@/shared/forms/keyboards'
import { useDraft } from '@/shared/forms/useDraft'
import { Answer } from '@/shared/page/Answer'
import { PageFoot } from '@/shared/page/PageFoot'
import { SignedInPage } from '@/shared/page/SignedInPage'
import { useLeave } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { useAction } from '@/shared/reading/useAction'
import { useCommit } from '@/shared/reading/useCommit'
import { useRecord } from '@/shared/reading/useRecord'
import { DesignPage, useDesignAddress } from '@/storefront/DesignPage'
import { useDesignPage } from '@/storefront/designPages'
import { DISTRIBUTOR_INFO } from '@/vocabulary/affiliates'
import { DISTRIBUTOR_USER_NAME_REG, ID_CARD_REG } from '@/vocabulary/patterns'
import { Status } from './ApplicationStatus'
import { Requirements } from './Requirements'
import { type Applicant, type Application, apply, getProgramme, type Programme } from './service'

const t = messagesUnder('distribution.apply')

/** Application to become an affiliate. The backend determines the fields and the content above them. */
export default function Apply() {
  const { formatMessage } = useIntl()
  const programme = useRecord({ getData: getProgramme })
  const { applyLink } = programme.data ?? {}
  const form = <Answer of={programme}>{settings => <Form settings={settings} />}</Answer>
  if (applyLink) return <Designed path={applyLink}>{form}</Designed>
  return <SignedInPage title={formatMessage(t('distributorApply', '分销员申请'))}>{() => form}</SignedInPage>
}

/** The title comes from the designed page. */
function Designed({ path, children }: { path: string; children: ReactNode }) {
  const { formatMessage } = useIntl()
  const page = useDesignPage(useDesignAddress(path)).data?.page
  return (
    <SignedInPage title={page?.title || page?.name || formatMessage(t('distributorApply', '分销员申请'))}>
      {() => children}
    </SignedInPage>
  )
}

function Form({ settings }: { settings: Programme }) {
  const own = useRecord({ getData: refetchDistributor })
  return (
    <Answer of={own}>
      {distributor =>
        !distributor.status || distributor.status === 'REJECT' ? (
          <ApplicationForm settings={settings} former={distributor} />
        ) : (
          <Status of={distributor} />
        )
      }
    </Answer>
  )
}

function ApplicationForm({ settings, former }: { settings: Programme; former: DistributorInfo }) {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  const { distributorId } = useParams('DistributionApply')
  const { applyLink, requireAgreementId, requireMsg = [] } = settings
  const isOpen = settings.distributeApplyEnable === 'ON'
  const hasForm = isOpen && settings.distributeApplyFree === 'ON'
  const isRepeat = former.status === 'REJECT'

  const form = useRef<EntryFormHandle<Applicant>>(null)
  const [{ isAgreed = false, ...entered }, updateDraft] = useDraft<Applicant & { isAgreed: boolean }>()
  const agreement = useRecord({
    getData: getArticle,
    args: requireAgreementId ?? 0,
    enabled: hasForm && !!requireAgreementId,
  })
  const title = agreement.data?.title ?? ''

  const submitApplication = useCommit({
    name: '提交申请',
    send: async (application: Application) => {
      await apply(application)
      return refetchDistributor()
    },
    find: async () => {
      const own = await refetchDistributor()
      return own.status === former.status ? undefined : own
    },
    resultPage: '申请详情',
  })
  const join = useAction(async () => {
    const applicant = hasForm ? await form.current?.check() : {}
    if (!applicant) return
    if (hasForm && requireAgreementId && !isAgreed) {
      return Toast.info(formatMessage(t('PleaseCheckAgreeButton', '您尚未同意「{agreement}」'), { agreement: title }))
    }
    await submitApplication({ ...applicant, isRepeat, distributorId })
    leave(() => NavigationService.replace('DistributionAudit'))
  })

  return (
    <>
      <ScrollView style={styles.body} keyboardShouldPersistTaps="handled">
        {!!applyLink && <DesignPage isInside path={applyLink} currentPageName="" />}
        {hasForm && (
          <View style={styles.form}>
            <Requirements of={settings} />
            <EntryForm<Applicant>
              ref={form}
              entries={entriesFor(requireMsg)}
              initialValues={isRepeat ? enteredIn(former) : {}}
              draft={entered}
              onChange={updateDraft}
            />
          </View>
        )}
      </ScrollView>
      {hasForm && !!requireAgreementId && (
        <View style={styles.agreement}>
          <Checkbox checked={isAgreed} onChange={next => updateDraft({ isAgreed: next })}>
            {formatMessage(t('HaveReadItAndFullyAgreeToAcceptIt', '我已阅读并完全同意接受'))}
          </Checkbox>
          <Text
            numberOfLines={1}
            accessibilityRole="link"
            style={styles.article}
            onPress={() => NavigationService.push('Article', { articleId: requireAgreementId })}
          >
            {`《${title}》`}
          </Text>
        </View>
      )}
      {isOpen && <PageFoot buttons={[{ label: t('immediatelyToJoin', '立即加入'), press: () => join.run(), busy: join.busy }]} />}
    </>
  )
}

const enteredIn = ({ userName, sex, idNumber }: DistributorInfo): Applicant => ({ userName, sex, idNumber })

/** In this order, regardless of the backend's. */
const entriesFor = (required: readonly string[]): Entry<Applicant>[] => [
  {
    name: 'userName',
    label: t('name', '姓名'),
    hint: t('pleaseInputName', '请输入姓名'),
    missing: true,
    wrong: name => !DISTRIBUTOR_USER_NAME_REG.test(name) && t('pleaseInputRightName', '请输入正确的姓名'),
    when: () => required.includes(DISTRIBUTOR_INFO.name),
  },
  {
    name: 'sex',
    label: t('gender', '性别'),
    kind: 'choice',
    hint: t('pleaseSelectGender', '请选择性别'),
    missing: true,
    options: [
      { label: '男', value: 'MALE' },
      { label: '女', value: 'FEMALE' },
    ],
    when: () => required.includes(DISTRIBUTOR_INFO.sex),
  },
  {
    name: 'idNumber',
    label: t('IDNumber', '身份证号'),
    hint: t('pleaseInputIDNumber', '请输入身份证号'),
    missing: true,
    wrong: number => !ID_CARD_REG.test(number) && t('pleaseInputRightIDNumber', '请输入正确的身份证号'),
    input: { ...latinCode, autoComplete: 'off' },
    when: () => required.includes(DISTRIBUTOR_INFO.identity),
  },
]

const styles = createStyle({
  body: { flex: 1 },
  form: { gap: 12, padding: 12 },
  agreement: { flexDirection: 'row', alignItems: 'center', paddingTop: 4, paddingHorizontal: 12, backgroundColor: '$white' },
  article: { ...texts.body, flexShrink: 1, paddingVertical: 10, color: '$primaryColor' },
})
