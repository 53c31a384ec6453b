import { useEnv } from '@/core/environment'
import type { Id } from '@/core/pages'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { RNBarcode } from '@/shared/cards/RNBarcode'
import { ValueAction } from '@/shared/cards/ValueAction'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { useShare } from '@/shared/sharing/useShare'
import { getQrUrl } from '@/vocabulary/shareLinks'

type Props = { title: string; goods: string; orderId: Id; visible: boolean; onClose: () => void }

/** Invitation to a group, as a QR code and as a link. */
export function Invitation({ title, goods, orderId, visible, onClose }: Props) {
  const env = useEnv()
  const share = useShare()
  const url = getQrUrl({ sharePathPrefix: env.url, orderId })
  return (
    <CommonModal
      visible={visible}
      title={title}
      onClose={onClose}
      bodyStyle={styles.body}
      footerProps={{
        btnText: '分享给好友',
        onPress: () => share({ kind: 'page', title: goods, text: '邀请您一起拼团', url }),
      }}
    >
      <RNBarcode value={url} size={180} />
      <Text style={texts.detail}>扫码或打开链接，即可参团</Text>
      <ValueAction value={url} />
    </CommonModal>
  )
}

const styles = createStyle({ body: { alignItems: 'center', gap: 12, paddingTop: 12 } })
