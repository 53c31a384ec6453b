import { useEffect, useState } from 'react'
import { Linking, View } from 'react-native'
import { formatMessage } from '@/core/intl'
import { getMessage } from '@/core/request'
import { HorizontalScrollView } from '@/kit/HorizontalScrollView'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { texts } from '@/kit/texts'
import { useInsets } from '@/kit/useInsets'
import { isIOS } from '@/platform/flags'
import { ShareHandler } from '@/platform/socialShare'
import { Icon, type IconName } from '@/shared/pictures/Icon'
import { useAction } from '@/shared/reading/useAction'
import { useRecord } from '@/shared/reading/useRecord'
import { openSystemShare } from './openSystemShare'
import { SharePreview } from './SharePreview'
import { saveToAlbum } from './saveToAlbum'
import { channels, channelsOf, contentFor, getPoster, type Shared, type ShareMode } from './shared'

type Props = {
  shared: Shared
  close: () => void
  /** Called whenever the sheet closes. */
  onGone: () => void
}

/** The share sheet of the apps: a preview, the channels, and buttons for the poster. */
export function ShareModal({ shared, close, onGone }: Props) {
  const { bottom } = useInsets()
  const hasPoster = shared.kind !== 'page'
  const poster = useRecord({ getData: getPoster, args: shared, enabled: hasPoster })
  const offered = useRecord({ getData: getChannels })
  const [mode, setMode] = useState<ShareMode>(hasPoster ? 'poster' : 'link')
  useEffect(() => () => onGone(), [])

  const save = useAction(async () => {
    if (!poster.data) return Toast.info('图片正在生成中，请稍后...', 2)
    await saveToAlbum(poster.data)
  })
  const send = async (channel: keyof typeof channels) => {
    if (mode === 'poster' && !poster.data) return Toast.info('图片正在加载，请稍后再试', 1)
    close()
    try {
      const result = await ShareHandler?.share(contentFor(channel, mode, shared, poster.data))
      Toast.info(formatMessage(result?.success ? outcomes.done : outcomes.failed))
    } catch (error) {
      const isMissing = getMessage(error, '').endsWith('app not install')
      Toast.info(isMissing ? `${channels[channel].app}未安装` : formatMessage(outcomes.failed))
    }
  }
  const openInBrowser = async () => {
    if (!(await Linking.canOpenURL(shared.url))) return Toast.info('跳转浏览器失败')
    await Linking.openURL(shared.url).catch(() => Toast.info('打开浏览器失败'))
    close()
  }
  /** Opens the system's share sheet, if none of the supported channels is available. */
  const openSystemSheet = () => {
    close()
    void openSystemShare(shared)
  }

  return (
    <View style={{ gap: 8, paddingBottom: bottom || 6 }}>
      {hasPoster && <SharePreview shared={shared} mode={mode} onChange={setMode} onSave={() => save.run()} />}
      <View style={styles.panel}>
        <HorizontalScrollView contentContainerStyle={styles.row}>
          {offered.data?.map(channel => (
            <Choice key={channel} {...channels[channel]} press={() => send(channel)} />
          ))}
          {offered.data?.length === 0 && <Choice icon="share" label="其他应用" press={openSystemSheet} />}
        </HorizontalScrollView>
        {hasPoster && (
          <View style={[styles.row, styles.line]}>
            {/* Android would open the link in this app again. */}
            {shared.kind === 'origin' && isIOS && <Choice icon="discover" label="浏览器" press={openInBrowser} />}
            <Choice icon="download-circular" label="保存" press={() => save.run()} />
          </View>
        )}
      </View>
      <Pressable style={styles.cancel} onPress={() => close()}>
        <Text style={styles.cancelText}>取消</Text>
      </Pressable>
    </View>
  )
}

const outcomes = {
  done: { id: 'trade.itemDetail.shareSuccess', defaultMessage: '分享成功' },
  failed: { id: 'trade.itemDetail.sharingFailure', defaultMessage: '分享失败' },
} as const

const getChannels = async () => channelsOf((await ShareHandler?.getChannelInfo().catch(() => [])) ?? [])

const Choice = ({ icon, label, press }: { icon: IconName; label: string; press: () => unknown }) => (
  <Pressable style={styles.choice} onPress={() => void press()}>
    <View style={styles.disc}>
      <Icon type={icon} size={28} />
    </View>
    <Text style={texts.detail}>{label}</Text>
  </Pressable>
)

const styles = createStyle({
  panel: { borderRadius: '$radius_common', backgroundColor: '$white' },
  row: { flexDirection: 'row', gap: 20, paddingHorizontal: 16, paddingVertical: 16 },
  line: { borderTopWidth: 1, borderColor: '$lightGrayBorder' },
  choice: { alignItems: 'center', gap: 6, minWidth: 52 },
  disc: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '$colorBackground',
  },
  cancel: {
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  cancelText: { fontSize: 16, lineHeight: 22, color: '$colorText' },
})
