import { use } from 'react'
import { Linking, type TextStyle, View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Carousel } from '@/kit/Carousel/Carousel'
import { CommonImage } from '@/kit/CommonImage'
import { Icon } from '@/kit/Icon'
import { Pressable } from '@/kit/Pressable'
import { ScreenWidth } from '@/kit/screen'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { cdnPathForDesign } from '@/vocabulary/pictures'
import type { WidgetProps } from '../designTypes'
import { type ScheduleConfig, ScheduleView, trackScheduleClick, useLaunchSchedule } from '../launchSchedule'

type Line = { content?: string; linkUrl?: string; backgroundColor?: string; iconImg?: { src?: string } }
type Config = ScheduleConfig & {
  message?: Line[]
  fontSize?: number
  /** A multiple of the font size. */
  lineHeight?: number
  fontColor?: string
  fontWeight?: number | string
  borderRadiusCheck?: boolean
  borderRadiusSize?: number
  moreLink?: string
}

/** A news ticker. */
export default function Announcement(props: WidgetProps<Config>) {
  const { designContext, gotoPage } = props
  const { message, fontSize = 16, lineHeight = 1, fontColor, fontWeight = 400, moreLink } = designContext
  const { formatMessage } = useIntl()
  const { schedule, isLoading } = useLaunchSchedule(designContext)
  const news = schedule?.newsList?.map(line => ({ ...line, iconImg: { src: line.iconUrl } }))
  const lines: Line[] = schedule ? (news ?? []) : (message ?? [])
  const scale = use(ScreenWidth) / 375
  const hasText = lines.some(({ content }) => content)
  if (!hasText && !isLoading) return null

  const open = (link?: string) => {
    trackScheduleClick(props, link)
    if (link?.startsWith('http')) Linking.openURL(link)
    else if (link) gotoPage(link)
  }
  const borderRadius = designContext.borderRadiusCheck ? designContext.borderRadiusSize : 0
  const textStyle: TextStyle = {
    color: fontColor ?? themes.$colorTextBase,
    fontSize,
    fontWeight: `${fontWeight}` as TextStyle['fontWeight'],
    lineHeight: fontSize * scale * lineHeight,
  }
  return (
    <View style={[styles.bar, { borderRadius }]}>
      <ScheduleView {...props} style={styles.ticker}>
        <Carousel vertical autoplay infinite autoplayInterval={2000} style={styles.lines}>
          {hasText &&
            lines.map(({ content, linkUrl, backgroundColor = '', iconImg }, index) => (
              <Pressable
                key={index}
                accessibilityRole="link"
                disabled={!linkUrl}
                style={[styles.line, { backgroundColor: backgroundColor.replace(/^(?=[^#])/, '#') || undefined, borderRadius }]}
                onPress={() => open(linkUrl)}
              >
                {iconImg?.src ? (
                  <CommonImage source={cdnPathForDesign({ src: iconImg.src, width: 40, height: 40 })} style={styles.picture} />
                ) : (
                  <View style={styles.picture}>
                    <Icon type="speaker" size={20} color={themes.$primaryColor} />
                  </View>
                )}
                <Text numberOfLines={1} style={[styles.text, textStyle]}>
                  {content || formatMessage({ id: 'design.text.contentEmptyTip', defaultMessage: '请输入一段文字' })}
                </Text>
              </Pressable>
            ))}
        </Carousel>
      </ScheduleView>
      {!!moreLink && (
        <Pressable accessibilityRole="link" style={styles.more} onPress={() => gotoPage(moreLink)}>
          <Text style={styles.moreText}>{formatMessage({ id: 'common.viewMoreModal.viewMore', defaultMessage: '更多' })}</Text>
        </Pressable>
      )}
    </View>
  )
}

const styles = createStyle({
  bar: { height: 40, flexDirection: 'row', alignItems: 'center', overflow: 'hidden', backgroundColor: '$white' },
  ticker: { flex: 1, height: 40 },
  lines: { height: 40 },
  line: { height: 40, flexDirection: 'row', alignItems: 'center', overflow: 'hidden' },
  picture: { width: 40, height: 40, marginRight: 12, alignItems: 'center', justifyContent: 'center' },
  // iPhones cut off the top of letters that are taller than their line. The padding leaves room for it.
  text: { flex: 1, paddingVertical: 6 },
  more: { height: 40, justifyContent: 'center', marginLeft: 12, paddingRight: 8 },
  moreText: { fontSize: 12, lineHeight: 16, color: '$colorTextAssist' },
})
