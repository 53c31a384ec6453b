import { useEffect, useState } from 'react'
import { View } from 'react-native'
import firstCat from '@/../assets/launch/guide-1.png'
import secondCat from '@/../assets/launch/guide-2.png'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Carousel } from '@/kit/Carousel/Carousel'
import { useSafeAreaFrame } from '@/kit/safeArea'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { useInsets } from '@/kit/useInsets'
import { storage } from '@/platform/storage'
import { CommonImageBackground } from '@/shared/pictures/CommonImageBackground'
import { useAction } from '@/shared/reading/useAction'
import { enterVersion, isConsentDue } from './consent'
import { LaunchButton } from './LaunchButton'

const slides = [
  { picture: firstCat, text: { id: 'common.guide.firstCat', defaultMessage: '第一只猫咪' } },
  { picture: secondCat, text: { id: 'common.guide.secondCat', defaultMessage: '第二只猫咪 就这么多了' } },
]

/** Introduces the app in a few slides. */
export default function Guide() {
  const { formatMessage } = useIntl()
  const { bottom } = useInsets()
  const { width, height } = useSafeAreaFrame()
  const size = { width, height }
  const [current, setCurrent] = useState(0)
  const finish = useAction(async () => {
    await storage.set('finishGuide', '1').catch(() => {})
    NavigationService.replace('Main')
  })

  useEffect(() => {
    markVersion().catch(() => {})
  }, [])

  return (
    <View style={styles.page}>
      <Carousel style={size} afterChange={setCurrent}>
        {slides.map(({ picture, text }) => (
          <CommonImageBackground key={text.id} source={picture} style={size}>
            <Text style={styles.text}>{formatMessage(text)}</Text>
          </CommonImageBackground>
        ))}
      </Carousel>
      {current === slides.length - 1 && (
        <LaunchButton
          text={formatMessage({ id: 'common.guide.complete', defaultMessage: '完成' })}
          style={{ bottom: bottom + 80, backgroundColor: 'rgba(0, 0, 0, .6)' }}
          onPress={finish.run}
        />
      )}
    </View>
  )
}

/** A link may open this page at any time, which must not count as consent. */
async function markVersion() {
  if (!(await isConsentDue())) await enterVersion()
}

const styles = createStyle({
  page: { flex: 1 },
  text: { marginTop: 92, textAlign: 'center', fontSize: '$fontSize_20', lineHeight: 30, color: '$activeColor' },
})
