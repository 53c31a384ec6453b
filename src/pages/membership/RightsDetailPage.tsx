import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { Carousel } from '@/kit/Carousel/Carousel'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'
import { RightPicture } from './MemberModule'
import { getRightsListByLevel, type MemberRight } from './service'

/** The benefits of a level, one at a time. */
export default function RightsDetailPage() {
  const { levelId, index = 0 } = useParams('RightsDetailPage')
  const rights = useRecord({ getData: getRightsListByLevel, args: levelId, isOnShow: true })
  return (
    <PageWrapper title="权益详情">
      <Answer of={rights} emptyLabel="暂无可享权益">
        {rights => <RightsInTurn key={`${levelId}/${index}`} rights={rights} first={Number(index) || 0} />}
      </Answer>
    </PageWrapper>
  )
}

function RightsInTurn({ rights, first }: { rights: readonly MemberRight[]; first: number }) {
  const [selected, setSelected] = useState(Math.max(Math.min(first, rights.length - 1), 0))
  const right = rights[selected]
  return (
    <ScrollView>
      <View style={styles.band}>
        <Carousel selectedIndex={selected} itemWidth={75} itemHeight={80} style={styles.band} afterChange={setSelected}>
          {rights.map(({ benefitIcon }, index) => (
            <View key={index} style={styles.slot}>
              <RightPicture src={benefitIcon} />
            </View>
          ))}
        </Carousel>
      </View>
      {right && (
        <View style={styles.block}>
          <View style={styles.pointer} />
          <View>
            <View style={styles.bar} />
            <Text accessibilityRole="header" style={styles.name}>
              {right.name}
            </Text>
          </View>
          <Text style={styles.description}>{right.description}</Text>
        </View>
      )}
    </ScrollView>
  )
}

const styles = createStyle({
  band: { height: 80, backgroundColor: '#3D3D47' },
  slot: { height: 80, alignItems: 'center', justifyContent: 'center' },
  block: { alignItems: 'center', gap: 18, paddingVertical: 24, paddingHorizontal: 24, backgroundColor: '$white' },
  /** Points up to the picture that the text describes. */
  pointer: {
    position: 'absolute',
    top: -6,
    left: '50%',
    marginLeft: -6,
    width: 12,
    height: 12,
    transform: [{ rotate: '45deg' }],
    backgroundColor: '$white',
  },
  bar: { position: 'absolute', right: -4, bottom: 0, left: -4, height: 12, backgroundColor: 'rgba(222, 179, 119, 0.3)' },
  name: texts.strong,
  description: { ...texts.body, lineHeight: 22, textAlign: 'center' },
})
