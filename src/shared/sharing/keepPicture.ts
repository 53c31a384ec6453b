import { formatMessage } from '@/core/intl'
import { Toast } from '@/kit/Toast'
import { savePicture } from '@/platform/savePicture'

/** Puts a picture into the phone's album and says what came of it. In a browser one does that oneself. */
export async function keepPicture(url: string) {
  if (!savePicture) return Toast.info('请长按图片进行保存')
  try {
    const isSaved = await savePicture(url)
    const done = formatMessage({ id: 'item.share.alreadyDownload', defaultMessage: '已下载到相册' })
    Toast.info(isSaved ? done : '无法获取相册访问权限')
  } catch {
    Toast.info(formatMessage({ id: 'item.share.saveFailed', defaultMessage: '保存失败' }))
  }
}
