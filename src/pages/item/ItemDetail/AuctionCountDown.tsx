import { View } from 'react-native'
import { FormattedMessage } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Wrapper } from '@/kit/Wrapper'
import type { AuctionPhase } from '@/shared/goods/auctionPhase'
import { Icon } from '@/shared/pictures/Icon'
import { useCountDown } from '@/shared/reading/useCountDown'
import { splitDuration } from '@/vocabulary/dates'

/** Shows the phase of an auction and counts down to the next one. */
export function AuctionCountDown({ phase, onEnd }: { phase: AuctionPhase; onEnd: () => void }) {
  const { leftTime } = useCountDown(phase.endsAt, { onEnd })
  const { days, hours, minutes, seconds } = splitDuration(Math.max(0, leftTime))
  const isPreheating = phase.kind === 'preheating'
  return (
    <Wrapper {...(isPreheating ? { start: '#fd6e01', end: '#feab00' } : { start: '#e50010', end: '#ff3f0f' })} style={styles.bar}>
      <Icon type="jingjia" size={18} style={styles.icon} />
      {isPreheating ? (
        <FormattedMessage id="design.itemDetail.countDown.preheating" defaultMessage="预热中" style={styles.title} />
      ) : (
        <FormattedMessage id="design.itemDetail.countDown.bidding" defaultMessage="竞价中" style={styles.title} />
      )}
      {isPreheating ? (
        <FormattedMessage id="design.itemDetail.countDown.startDistance" defaultMessage="距离活动开始:" style={styles.text} />
      ) : (
        <FormattedMessage id="design.itemDetail.countDown.endDistance" defaultMessage="距结束:" style={styles.text} />
      )}
      <View style={styles.parts}>
        <Text style={styles.box}>{days}</Text>
        <FormattedMessage id="design.itemDetail.countDown.day" defaultMessage="天" style={styles.text} />
        <Text style={styles.box}>{pad(hours)}</Text>
        <Text style={styles.text}>:</Text>
        <Text style={styles.box}>{pad(minutes)}</Text>
        <Text style={styles.text}>:</Text>
        <Text style={styles.box}>{pad(seconds)}</Text>
      </View>
    </Wrapper>
  )
}

const pad = (part: number) => (part ? String(part).padStart(2, '0') : '0')

const styles = createStyle({
  bar: { flexDirection: 'row', alignItems: 'center', height: 36, paddingHorizontal: 12 },
  icon: { marginRight: 5, color: '$white' },
  title: { flex: 1, fontSize: 16, fontWeight: '600', color: '$white' },
  text: { fontSize: 13, color: '$white' },
  parts: { flexDirection: 'row', alignItems: 'center', marginLeft: 6, gap: 4 },
  box: {
    minWidth: 24,
    height: 24,
    borderRadius: 4,
    overflow: 'hidden',
    textAlign: 'center',
    fontSize: 13,
    lineHeight: 24,
    fontVariant: ['tabular-nums'],
    color: '#333',
    backgroundColor: '$white',
  },
})
