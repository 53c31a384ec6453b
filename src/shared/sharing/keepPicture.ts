import { formatMessage } from '@/core/intl'
import { keepInWechat } from '@/core/wechatAlbum'
import { Toast } from '@/kit/Toast'
import { savePicture } from '@/platform/savePicture'
import { formatImgOssPath } from '@/vocabulary/pictures'

/** Puts a picture into the phone's album and says what came of it. In a browser one does that oneself. */
export async function keepPicture(src: string) {
  const url = formatImgOssPath(src)
  if (!savePicture) return (await keepInWechat(url)) || Toast.info('请长按图片进行保存')
  try {
    const isSaved = await savePicture(url)
    const done = formatMessage({ id: 'item.share.alreadyDownload', defaultMessage: '已下载到相册' })
    Toast.info(isSaved ? done : '无法获取相册访问权限')
  } catch {
    Toast.info(formatMessage({ id: 'item.share.saveFailed', defaultMessage: '保存失败' }))
  }
}
