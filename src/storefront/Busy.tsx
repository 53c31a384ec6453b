import { View } from 'react-native'
import emptyItem from '@/../assets/empty-item.png'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Image } from '@/kit/Image'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'

/** In place of a designed page: there is none, or it could not be had and `onRetry` asks for it again. */
export function Busy({ onRetry }: { onRetry?: () => void }) {
  const { formatMessage } = useIntl()
  return (
    <View style={styles.page}>
      <Image source={emptyItem} style={styles.picture} />
      <Text style={styles.text}>
        {onRetry
          ? formatMessage({ id: 'common.busy.failed', defaultMessage: '页面加载失败，请稍后重试' })
          : formatMessage({ id: 'common.busy.content', defaultMessage: '抱歉，您访问的页面不存在' })}
      </Text>
      <Pressable style={styles.button} onPress={onRetry ?? (() => NavigationService.navigate('Home'))}>
        <Text style={styles.buttonText}>
          {onRetry
            ? formatMessage({ id: 'common.busy.retry', defaultMessage: '重新加载' })
            : formatMessage({ id: 'common.busy.browse', defaultMessage: '随便逛逛' })}
        </Text>
      </Pressable>
    </View>
  )
}

const styles = createStyle({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: 80 },
  picture: { width: 148, height: 148 },
  text: { marginVertical: 16, fontSize: 14, lineHeight: 20, textAlign: 'center', color: '$colorTextNote' },
  button: { paddingVertical: 10, paddingHorizontal: 32, borderRadius: 20, backgroundColor: '$primaryColor' },
  buttonText: { fontSize: 14, lineHeight: 20, color: '$white' },
})
