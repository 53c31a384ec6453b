import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { flow } from '@/core/operations'
import { loginIntercept, useUser } from '@/core/session'
import { Badge } from '@/kit/Badge'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'

export const getUnreadCount = () => flow<{ unReadCount?: number }>('notice_StatisticsUserStationLetterFlow', {})

type Props = {
  wrapStyle?: StyleProp<ViewStyle>
  badgeIconStyle?: StyleProp<TextStyle>
  /** Runs before the messages open. */
  onPress?: () => void
}

/** A link to the messages with the number of unread ones. */
export function UnreadBadge({ wrapStyle, badgeIconStyle, onPress }: Props) {
  const user = useUser()
  const isSignedIn = !!user
  const { data } = useRecord({ getData: getUnreadCount, enabled: isSignedIn, isOnShow: true })
  const count = isSignedIn ? (data?.unReadCount ?? 0) : 0
  return (
    <Pressable
      label={count ? `消息，${count}条未读` : '消息'}
      onPress={() => {
        onPress?.()
        if (isSignedIn) NavigationService.navigate('MessageCenter')
        else loginIntercept()
      }}
    >
      <Badge text={count} style={wrapStyle}>
        <Icon type="message-box" style={[styles.icon, badgeIconStyle]} />
      </Badge>
    </Pressable>
  )
}

const styles = createStyle({ icon: { width: 26, height: 26, color: '$colorIconBase' } })
