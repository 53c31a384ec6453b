import { StackActions, useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { DeviceEventEmitter, Linking, View } from 'react-native'
import { getLaunchAdvertisement, type LaunchAdAsset } from '@/core/advertisement'
import { useEnv } from '@/core/environment'
import { useIntl } from '@/core/intl'
import { readLink } from '@/core/links'
import { NavigationService } from '@/core/navigation'
import { Carousel } from '@/kit/Carousel/Carousel'
import { Pressable } from '@/kit/Pressable'
import { useSafeAreaFrame } from '@/kit/safeArea'
import { createStyle } from '@/kit/style'
import { useInsets } from '@/kit/useInsets'
import { VideoPlayer } from '@/kit/VideoPlayer/VideoPlayer'
import { CommonImageBackground } from '@/shared/pictures/CommonImageBackground'
import { LaunchButton } from './LaunchButton'

/** Sent to the native app when the page closes by itself or is skipped. */
export const ADVERTISEMENT_EVENT_KEY = '_SKIP_ADVERTISEMENT_EVENT'

const home = { name: 'Main', params: { screen: 'Home' } }

/** Shows the splash advertisement for a few seconds, then the home tab. */
export default function Advertisement() {
  const navigation = useNavigation()
  const { host } = useEnv()
  const { formatMessage } = useIntl()
  const { top } = useInsets()
  const { width, height } = useSafeAreaFrame()
  const size = { width, height }
  const [assets, setAssets] = useState<LaunchAdAsset[]>([])
  const [count, setCount] = useState(5)

  const leave = () => {
    // Replaces only this screen: a page that a notification has opened above it stays.
    navigation.dispatch({ ...StackActions.replace(home.name, home.params), target: navigation.getState()?.key })
    DeviceEventEmitter.emit(ADVERTISEMENT_EVENT_KEY)
  }
  const follow = (link = '') => {
    const target = readLink(link, host)
    if (target.kind === 'own') {
      NavigationService.startOver()
      NavigationService.navigate({ path: target.path })
    } else if (link) Linking.openURL(link).catch(error => console.log('An error occurred', error))
  }

  useEffect(() => {
    getLaunchAdvertisement().then(set => {
      if (set) setAssets(set.assets)
      if (set?.displayTime) setCount(set.displayTime)
    })
  }, [])
  useEffect(() => {
    if (count <= 0) return leave()
    const timer = setTimeout(() => setCount(count - 1), 1000)
    return () => clearTimeout(timer)
  }, [count])

  return (
    <View style={styles.page}>
      <Carousel autoplay infinite style={size}>
        {assets.map(({ type, image, link }) => (
          <Pressable key={image} label="广告" pressedStyle={null} onPress={() => follow(link)}>
            {type === 'video' ? (
              <VideoPlayer src={image} controls={false} paused={false} {...size} />
            ) : (
              <CommonImageBackground source={{ uri: image }} style={size} />
            )}
          </Pressable>
        ))}
      </Carousel>
      <LaunchButton
        text={`${formatMessage({ id: 'common.advertisement.skip', defaultMessage: '跳过' })}${count}s`}
        style={{ top: top + 10, backgroundColor: 'rgba(0, 0, 0, .3)' }}
        onPress={leave}
      />
    </View>
  )
}

const styles = createStyle({
  page: { flex: 1, backgroundColor: '$white' },
})
