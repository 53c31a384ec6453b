import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Carousel } from '@/kit/Carousel/Carousel'
import { Loading } from '@/kit/Loading'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { isIOS } from '@/platform/flags'
import { Answer } from '@/shared/page/Answer'
import { injectPageViewTrack } from '@/shared/page/injectPageViewTrack'
import { SignedInPage } from '@/shared/page/SignedInPage'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { LevelCard } from './LevelCard'
import { type LevelConditions, levelConditionsOf } from './levels'
import { MemberModule, Rights } from './MemberModule'
import { useRules } from './RulesLink'
import { getLadder, getRightsListByLevel, getStepToLevel, type MemberLevel } from './service'
import { UpCondition } from './UpCondition'

/** Compares all levels: their conditions and benefits, and which ones the customer has reached. */
function MineRightsPage() {
  const { formatMessage } = useIntl()
  const title = formatMessage({ id: 'user.member.membershipLevelRights', defaultMessage: '会员等级权益' })
  return <SignedInPage title={title}>{({ id }) => <Levels key={id} customerId={id} />}</SignedInPage>
}

export default injectPageViewTrack(MineRightsPage)

function Levels({ customerId }: { customerId: number }) {
  const ladder = useRecord({ getData: getLadder, args: customerId })
  return <Answer of={ladder}>{({ levels, held }) => <Ladder {...{ customerId, levels, held }} />}</Answer>
}

function Ladder({ customerId, levels, held }: { customerId: number; levels: readonly MemberLevel[]; held: number }) {
  const { formatMessage } = useIntl()
  const rules = useRules('level')
  const [selected, setSelected] = useState(held)
  const [isOpen, setOpen] = useState(false)
  const level = levels[selected]
  const rights = useRecord({ getData: getRightsListByLevel, args: level?.id, enabled: !!level })
  const step = useRecord({
    getData: (levelId = 0) => getStepToLevel({ customerId, templateId: level?.levelTemplate?.id, levels, levelId }),
    args: level?.id,
    enabled: !!level,
    keepsFormer: true,
  })
  const openRights = (index?: number) => NavigationService.navigate('RightsDetailPage', { levelId: level?.id, index })
  const title = `${level?.levelName ?? ''}${formatMessage({ id: 'user.member.rights', defaultMessage: '权益' })}`
  const emptyLabel = formatMessage({ id: 'user.member.noEntitlementRights', defaultMessage: '暂无可享权益' })
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <View style={styles.band}>
        <Carousel cellSpacing={20} selectedIndex={Math.max(held, 0)} style={styles.band} afterChange={setSelected}>
          {levels.map((card, index) => (
            <Pressable
              key={card.id}
              accessibilityRole="link"
              accessible={!isIOS}
              disabled={!rules}
              style={styles.frame}
              onPress={() => rules?.open()}
            >
              <VipCard
                level={card}
                compared={step.data}
                isHeld={index === held}
                isReached={index <= held}
                onOpenConditions={() => setOpen(true)}
              />
            </Pressable>
          ))}
        </Carousel>
      </View>
      <MemberModule title={title}>
        {/* Catches presses beside the benefits. Hidden from screen readers, since each benefit opens the same page. */}
        <Pressable role="none" accessible={false} tabIndex={-1} onPress={() => openRights()}>
          {level ? (
            <Answer of={{ ...rights, data: rights.data && { list: rights.data } }} skeleton={<Loading style={styles.waiting} />}>
              {({ list }) => (
                <Rights
                  rights={list}
                  emptyLabel={emptyLabel}
                  discColor={selected > held ? 'rgba(222,179,119,0.90)' : 'rgba(156,168,184,0.90)'}
                  onOpen={openRights}
                />
              )}
            </Answer>
          ) : (
            <Rights rights={[]} emptyLabel={emptyLabel} onOpen={openRights} />
          )}
        </Pressable>
      </MemberModule>
      <UpCondition
        visible={isOpen}
        of={{ ...step, data: step.loading ? undefined : step.data }}
        levelName={level?.levelName}
        isNotReached={selected > held}
        onClose={() => setOpen(false)}
      />
    </ScrollView>
  )
}

type VipCardProps = {
  level: MemberLevel
  /** The customer's progress towards the visible level, once it has loaded. */
  compared?: LevelConditions
  isHeld: boolean
  isReached: boolean
  onOpenConditions: () => void
}

function VipCard({ level, compared, isHeld, isReached, onOpenConditions }: VipCardProps) {
  const { formatMessage } = useIntl()
  const { levelName = '', levelWeight, upCondition } = level
  const wayUp = levelConditionsOf(upCondition)
  const required = formatMessage({ id: 'user.member.required', defaultMessage: '所需' })
  const reached = formatMessage({ id: 'user.member.reached', defaultMessage: '已达成' })
  const mine = formatMessage({ id: 'user.member.currentMine', defaultMessage: '当前我的' })
  return (
    <LevelCard weight={levelWeight?.weight ?? -1} style={styles.card}>
      <Text numberOfLines={1} style={styles.name}>
        {levelName}
      </Text>
      {isHeld && <Text style={styles.tag}>{formatMessage({ id: 'user.member.currentLevel', defaultMessage: '当前等级' })}</Text>}
      {wayUp.kind === 'SINGLE' ? (
        <View style={styles.figures}>
          <Text numberOfLines={1} style={styles.figure}>
            {`${levelName}${required}${wayUp.name}：${wayUp.value}`}
          </Text>
          <View style={styles.rule} />
          <Text numberOfLines={1} style={styles.figure}>
            {isReached ? reached : `${mine}${wayUp.name}：${figureIn(compared, wayUp.name) ?? '-'}`}
          </Text>
        </View>
      ) : (
        <Pressable style={styles.conditions} onPress={onOpenConditions}>
          <Icon type="icon-exclamation" size={16} color={themes.$white} />
          <Text style={styles.figure}>{formatMessage({ id: 'user.member.conditionFulfilled', defaultMessage: '达成条件' })}</Text>
        </Pressable>
      )}
    </LevelCard>
  )
}

/** The customer's own figure, regardless of the level it was compared with. */
const figureIn = (compared: LevelConditions | undefined, name: string) =>
  compared?.kind === 'SINGLE' && compared.name === name && compared.difference !== undefined
    ? compared.value + compared.difference
    : undefined

const styles = createStyle({
  content: { gap: 12, paddingBottom: 24 },
  band: { height: 140 },
  frame: { flex: 1, paddingHorizontal: 4 },
  card: { flex: 1, padding: 16, borderRadius: 12 },
  name: { paddingRight: 56, fontSize: 32, lineHeight: 40, fontWeight: '600', color: '$white' },
  tag: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: 8,
    fontSize: 12,
    lineHeight: 24,
    color: '$white',
    borderBottomLeftRadius: 12,
    backgroundColor: 'rgba(0, 0, 0, 0.25)',
    overflow: 'hidden',
  },
  figures: { marginTop: 'auto', gap: 4 },
  figure: { fontSize: 12, lineHeight: 18, color: '$white' },
  rule: { height: 1, backgroundColor: 'rgba(255, 255, 255, 0.3)' },
  conditions: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 6, minHeight: 24, marginTop: 'auto' },
  waiting: { height: 92 },
})
