import { useState } from 'react'
import { View } from 'react-native'
import { CommonImage } from '@/kit/CommonImage'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { cdnPathForDesign } from '@/vocabulary/pictures'
import type { WidgetProps } from '../designTypes'

type Tab = { name?: string; subName?: string; mainImage?: { src?: string }; link?: string }
type Config = {
  category?: Tab[]
  nameColor?: string
  nameChosenColor?: string
  subNameColor?: string
  subNameChosenColor?: string
  /** The background of the selected tab's second line. */
  chosenBackground?: string
  chosenRadius?: number | string
}

/** Tabs with two lines, each of which shows another designed page. */
export default function LeadContainer({ designContext, currentPageName, Page }: WidgetProps<Config>) {
  const { category = [], chosenBackground, chosenRadius, ...colors } = designContext
  const [chosen, choose] = useState(0)
  const link = category[chosen]?.link
  return (
    <View style={styles.page}>
      <View style={styles.bar} role="tablist">
        {category.map(({ name, subName, mainImage }, index) => {
          const isChosen = index === chosen
          return (
            <Pressable
              key={index}
              role="tab"
              aria-selected={isChosen}
              label={name || subName}
              style={styles.tab}
              onPress={() => choose(index)}
            >
              <View style={[styles.upper, index < category.length - 1 && styles.line]}>
                {mainImage?.src ? (
                  <CommonImage source={cdnPathForDesign({ src: mainImage.src, width: 40, height: 30 })} style={styles.picture} />
                ) : (
                  <Text numberOfLines={1} style={[styles.name, { color: isChosen ? colors.nameChosenColor : colors.nameColor }]}>
                    {name}
                  </Text>
                )}
              </View>
              <View
                style={[styles.lower, isChosen && { backgroundColor: chosenBackground, borderRadius: Number(chosenRadius ?? 9) }]}
              >
                <Text
                  numberOfLines={1}
                  style={[styles.second, { color: isChosen ? colors.subNameChosenColor : colors.subNameColor }]}
                >
                  {subName}
                </Text>
              </View>
            </Pressable>
          )
        })}
      </View>
      {!!link && <Page key={link} path={link} currentPageName={currentPageName} />}
    </View>
  )
}

const styles = createStyle({
  page: { flex: 1 },
  bar: { height: 72, flexDirection: 'row', alignItems: 'center', backgroundColor: '$white' },
  tab: { flex: 1, alignItems: 'center', gap: 6 },
  upper: { width: '100%', alignItems: 'center' },
  line: { borderRightWidth: 1, borderColor: '$colorBorder' },
  picture: { width: 40, height: 30 },
  name: { fontSize: 14, lineHeight: 30, fontWeight: '700' },
  lower: { maxWidth: '100%', height: 18, justifyContent: 'center', paddingHorizontal: 4, borderRadius: 9 },
  second: { fontSize: 12, lineHeight: 18 },
})
