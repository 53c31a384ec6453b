import { request } from '@/core/request'
import { CommonImage } from '@/kit/CommonImage'
import { Pressable } from '@/kit/Pressable'
import { useRecord } from '@/shared/reading/useRecord'

/** A picture of characters to be typed. A press on it asks for another; its token always belongs to what it shows. */
export function useCaptcha({ enabled = true } = {}) {
  const image = useRecord({ getData: getImageCaptcha, isPublic: true, enabled })
  return {
    token: image.data?.token ?? '',
    renew: image.refresh,
    picture: (
      <Pressable label="换一张图形验证码" pressedStyle={null} onPress={() => image.refresh()}>
        <CommonImage source={{ uri: image.data?.imageUrl ?? blank }} resizeMode="stretch" style={{ width: 96, height: 32 }} />
      </Pressable>
    ),
  }
}

/** What the mall knows the picture by comes with it. */
const getImageCaptcha = () =>
  request<{ imageUrl: string; token: string }>('/api/user/web/get-captcha', { data: { t: Date.now() } })

const blank =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8/5+hHgAHggJ/PchI7wAAAABJRU5ErkJggg=='
