import { Linking } from 'react-native'
import { formatMessage } from '@/core/intl'
import { saveToWechatAlbum } from '@/core/wechatAlbum'
import { Toast } from '@/kit/Toast'
import { savePicture } from '@/platform/savePicture'
import { showConfirmDialog } from '@/shared/dialogs/dialogs'
import { formatImgOssPath } from '@/vocabulary/pictures'

/** Saves a picture to the phone's album. Browsers other than WeChat's cannot do that, so the user has to. */
export async function saveToAlbum(src: string) {
  const url = formatImgOssPath(src)
  if (!savePicture) return (await saveToWechatAlbum(url)) || Toast.info('请长按图片进行保存')
  try {
    if (await savePicture(url)) Toast.info(formatMessage({ id: 'item.share.alreadyDownload', defaultMessage: '已下载到相册' }))
    else showConfirmDialog('无法获取相册访问权限', '请在设置中允许访问相册', openSettings, { okText: '前往设置' })
  } catch {
    Toast.info(formatMessage({ id: 'item.share.saveFailed', defaultMessage: '保存失败' }))
  }
}

const openSettings = () => void Linking.openSettings()
