import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useUser } from '@/core/session'
import { Badge } from '@/kit/Badge'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { isBuyer } from '@/vocabulary/roles'
import type { Cell } from './userCenterCells'

type Props = { cell: Cell; color?: string; style?: StyleProp<ViewStyle>; children?: ReactNode }

/** Icon that links to a page, with a badge for the number of pending items. */
export function LinkItem({ cell, color = themes.$colorText, style, children }: Props) {
  const user = useUser()
  const { role, userIdentity } = useCommonData()
  // Sub-accounts do not see the buyer's numbers.
  const isCounted = !!cell.count && !!user && isBuyer(role) && !userIdentity?.isSubAccount
  const answer = useRecord({ getData: async () => cell.count?.(), enabled: isCounted, isOnShow: true })
  const count = isCounted ? (answer.data?.total ?? 0) : 0
  return (
    <Pressable
      accessibilityRole="link"
      label={count ? `${cell.label}，${count}` : cell.label}
      style={[styles.cell, style]}
      onPress={() => cell.open()}
    >
      {children}
      <Badge text={count}>
        <Icon type={cell.icon} size={22} color={color} />
      </Badge>
    </Pressable>
  )
}

const styles = createStyle({
  // Reversed, so that screen readers read the number last, as in the label.
  cell: { flexDirection: 'column-reverse', alignItems: 'center', justifyContent: 'center' },
})
