import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { UserAvatar } from '@/shared/cards/UserAvatar'
import type { GroupMember } from './service'

/** The members of a group, starting with its founder, and the free places. */
export function AvatarList({ groupUserList, groupQty }: { groupUserList: readonly GroupMember[]; groupQty: number }) {
  const { formatMessage } = useIntl()
  const sponsor = groupUserList.findLast(({ identity }) => identity === 'SPONSOR')
  const others = groupUserList.filter(({ identity }) => identity !== 'SPONSOR')
  const free = Math.max(groupQty - 1 - others.length, 0)
  const spacing = { marginHorizontal: groupQty >= 5 ? -8 : 8 }
  return (
    <View style={styles.row} role="group" aria-label={`${groupUserList.length}人已参团，还差${free}人`}>
      <View style={spacing}>
        <View style={[styles.seat, !!sponsor && styles.sponsor]}>
          <UserAvatar src={sponsor?.icon} size={58} />
        </View>
        {sponsor && (
          <Text style={styles.tag}>{formatMessage({ id: 'trade.groupDetail.ownerTagText', defaultMessage: '拼主' })}</Text>
        )}
      </View>
      {others.map(({ ownerId, icon }, index) => (
        <View key={ownerId ?? index} style={[styles.seat, spacing]}>
          <UserAvatar src={icon} size={58} />
        </View>
      ))}
      {Array.from({ length: free }, (_, index) => (
        <View key={index} style={[styles.seat, styles.free, spacing]}>
          <Text style={styles.mark}>?</Text>
        </View>
      ))}
    </View>
  )
}

const styles = createStyle({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', rowGap: 8, paddingTop: 8, paddingHorizontal: 8 },
  seat: { width: 60, height: 60, alignItems: 'center', justifyContent: 'center', borderRadius: 30, backgroundColor: '$white' },
  sponsor: { borderWidth: 1, borderColor: '$primaryColor' },
  tag: {
    position: 'absolute',
    top: -8,
    alignSelf: 'center',
    paddingHorizontal: 6,
    borderRadius: 8,
    overflow: 'hidden',
    fontSize: 10,
    lineHeight: 16,
    color: '$white',
    backgroundColor: '$primaryColor',
  },
  free: { borderWidth: 2, borderStyle: 'dotted', borderColor: '$colorBorder' },
  mark: { fontSize: 24, lineHeight: 30, color: '#e5e5e5' },
})
