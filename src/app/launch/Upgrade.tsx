import { CommonActions, useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { View } from 'react-native'
import maintain from '@/../assets/launch/maintain.png'
import { NavigationService } from '@/core/navigation'
import { CommonImage } from '@/kit/CommonImage'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { isNative } from '@/platform/flags'
import { requestCamera } from '@/platform/requestCamera'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { Icon } from '@/shared/pictures/Icon'

/** The mall is closed for maintenance. The app stays on this page until it is restarted. */
export default function Upgrade() {
  const navigation = useNavigation()

  useEffect(() => {
    const timer = setTimeout(() => {
      navigation.dispatch(state => {
        // A message or a link may have opened this page again.
        const routes = state.routes.filter(route => route.name === 'Upgrade').slice(-1)
        return CommonActions.reset({ ...state, routes, index: 0 })
      })
    }, 100)
    return () => clearTimeout(timer)
  }, [navigation])

  return (
    <PageWrapper title="升级公告" leftContent={isNative ? <ScanButton /> : null}>
      <View style={styles.body}>
        <CommonImage source={maintain} style={styles.picture} />
        <Text style={styles.text}>{'升级期间暂时无法访问\n客服电话：xxxxxxx'}</Text>
      </View>
    </PageWrapper>
  )
}

function ScanButton() {
  const scan = async () => {
    if (await requestCamera()) NavigationService.navigate('ScanPage')
  }
  return (
    <Pressable label="扫一扫" onPress={scan}>
      <Icon type="scan" size={25} />
    </Pressable>
  )
}

const styles = createStyle({
  body: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 220, height: 220 },
  text: {
    marginTop: 8,
    fontSize: '$fontSize_16',
    lineHeight: '$lineHeight_24',
    textAlign: 'center',
    color: 'rgba(7,10,26,0.80)',
  },
})
