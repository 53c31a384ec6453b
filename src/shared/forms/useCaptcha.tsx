import { request } from '@/core/request'
import { CommonImage } from '@/kit/CommonImage'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { useRecord } from '@/shared/reading/useRecord'

/** A picture of characters to be typed. A press on it asks for another; its token always belongs to what it shows. */
export function useCaptcha({ enabled = true } = {}) {
  const image = useRecord({ getData: getImageCaptcha, isPublic: true, enabled })
  return {
    token: image.data?.token ?? '',
    renew: image.refresh,
    picture: (
      <Pressable label="换一张图形验证码" pressedStyle={null} onPress={() => image.refresh()}>
        {image.data ? (
          <CommonImage source={{ uri: image.data.imageUrl }} resizeMode="stretch" style={styles.picture} />
        ) : (
          <Text style={styles.missing}>{image.failed ? '点击重试' : ''}</Text>
        )}
      </Pressable>
    ),
  }
}

/** What the mall knows the picture by comes with it. */
const getImageCaptcha = () =>
  request<{ imageUrl: string; token: string }>('/api/user/web/get-captcha', { data: { t: Date.now() } })

const styles = createStyle({
  picture: { width: 96, height: 32 },
  missing: { ...texts.note, width: 96, lineHeight: 32, textAlign: 'center' },
})
