import { request } from '@/core/request'
import { CommonImage } from '@/kit/CommonImage'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { useRecord } from '@/shared/reading/useRecord'
import { takeCaptchaCall } from './captchaCall'

/** An image captcha that reloads when pressed. `token` always belongs to the displayed image. */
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

/** The `token` identifies the image when the text is submitted. */
const getImageCaptcha = () => request<{ imageUrl: string; token: string }>(...takeCaptchaCall())

const styles = createStyle({
  picture: { width: 96, height: 32 },
  missing: { ...texts.note, width: 96, lineHeight: 32, textAlign: 'center' },
})
