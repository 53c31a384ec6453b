import { CommonImage } from '@/kit/CommonImage'
import { Pressable } from '@/kit/Pressable'
import { allSides } from '@/kit/touchArea'
import { cdnPathForDesign } from '@/vocabulary/pictures'
import type { WidgetProps } from './designTypes'

export type Picture = { src?: string; link?: string; title?: string }

type Props = Pick<WidgetProps, 'gotoPage'> & {
  picture?: Picture
  width: number
  height: number
  radius?: number
  priority?: 'high'
}

/** A picture of a design. Opens its link when pressed. */
export function LinkedPicture({ picture = {}, width, height, radius = 0, priority, gotoPage }: Props) {
  const { src, link, title } = picture
  const image = (
    <CommonImage
      source={cdnPathForDesign({ src, width, height })}
      resizeMode="stretch"
      priority={priority}
      label={link ? undefined : title}
      style={{ width, height, borderRadius: radius }}
    />
  )
  if (!link) return image
  return (
    <Pressable accessibilityRole="link" label={title || '查看活动'} neighbours={allSides} onPress={() => gotoPage(link)}>
      {image}
    </Pressable>
  )
}
