import { View } from 'react-native'
import { messagesUnder, type Translatable, useIntl, useTranslate } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { type DistributorInfo, refetchDistributor } from '@/shared/affiliates/distributor'
import { Answer } from '@/shared/page/Answer'
import { type FootButton, PageFoot } from '@/shared/page/PageFoot'
import { SignedInPage } from '@/shared/page/SignedInPage'
import { Icon, type IconName } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { stateColors } from '@/vocabulary/dictionary'
import { useProgramme } from './useProgramme'

const t = messagesUnder('distribution.apply')

export default function ApplicationStatus() {
  const { formatMessage } = useIntl()
  return <SignedInPage title={formatMessage(t('applicationDetails', '申请详情'))}>{() => <Own />}</SignedInPage>
}

function Own() {
  const own = useRecord({ getData: refetchDistributor, isOnShow: true })
  return <Answer of={own}>{distributor => <Status of={distributor} />}</Answer>
}

export function Status({ of: distributor }: { of: DistributorInfo }) {
  const translate = useTranslate()
  const { goHome } = useProgramme()
  const applyAgain = () => NavigationService.replace('DistributionApply')
  const buttons: Record<string, FootButton | undefined> = {
    ENABLE: { label: t('EnterTheHomepageOfDistribution', '进入分销首页'), press: () => goHome.run(), busy: goHome.busy },
    REJECT: { label: t('applyAgain', '重新申请'), press: applyAgain },
    NONE: { label: '去申请', press: applyAgain },
  }
  const status: string = distributor.status ?? 'NONE'
  const { icon, color, title, tip } = states[status] ?? states.NONE
  const button = buttons[status]
  return (
    <>
      <View style={styles.page}>
        <View style={styles.card}>
          <View style={[styles.disc, { backgroundColor: `${color}1a` }]}>
            <Icon type={icon} size={64} color={color} />
          </View>
          {title && <Text style={texts.title}>{translate(title)}</Text>}
          {tip && <Text style={styles.tip}>{translate(tip)}</Text>}
          {status === 'REJECT' && !!distributor.reason && <Text style={styles.reason}>{distributor.reason}</Text>}
        </View>
      </View>
      {button && <PageFoot buttons={[button]} />}
    </>
  )
}

type State = { icon: IconName; color: string; title?: Translatable; tip?: Translatable }

const states: Record<'NONE', State> & Record<string, State | undefined> = {
  INITIAL: {
    icon: 'timer',
    color: stateColors.waiting,
    title: t('isAuditing', '审核中'),
    tip: t('pleaseBePatientWhileYourApplicationIsBeingAudited', '您的申请正在审核中，请耐心等待'),
  },
  ENABLE: {
    icon: 'effective',
    color: stateColors.done,
    tip: t('PleaseClickTheButtonToEnterTheHomepageOfDistribution', '分销员申请已通过，请点击下方按钮进入分销首页'),
  },
  REJECT: { icon: 'ineffective', color: stateColors.refused, title: t('auditFailure', '审核失败') },
  DISABLE: {
    icon: 'defunct',
    color: stateColors.past,
    tip: { id: 'distribution.distributor.privilegesHaveBeenFrozen', defaultMessage: '您的分销权限已被冻结' },
  },
  NONE: { icon: 'invitation', color: stateColors.none, tip: '您还不是分销员' },
}

const styles = createStyle({
  page: { flex: 1 },
  card: {
    alignItems: 'center',
    gap: 8,
    margin: 12,
    marginTop: 8,
    paddingVertical: 48,
    paddingHorizontal: 24,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  disc: { width: 120, height: 120, marginBottom: 16, alignItems: 'center', justifyContent: 'center', borderRadius: 60 },
  tip: { ...texts.body, textAlign: 'center', color: '$colorBtnText' },
  reason: { ...texts.body, textAlign: 'center', color: '$colorRedText' },
})
