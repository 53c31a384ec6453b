import { useState } from 'react'
import { Linking, View } from 'react-native'
import { Loading } from '@/kit/Loading'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { BarcodeCamera, hasCameraPermission, requestCameraPermission } from '@/platform/BarcodeCamera'
import { Notice } from '@/shared/page/Notice'
import { Icon } from '@/shared/pictures/Icon'
import { useOnReturn } from '@/shared/reading/useOnReturn'
import { useRecord } from '@/shared/reading/useRecord'
import { ScanMask } from './ScanMask'

/** Camera that scans QR codes, or a notice if it is missing or not allowed. */
export function CodeScanner({ onRead }: { onRead: (text: string) => void }) {
  const camera = useRecord({ getData: requestCameraPermission, isPublic: true })
  const [isBroken, setBroken] = useState(false)
  const [hasTorch, setTorch] = useState(false)
  const isBarred = camera.data === 'refused' || camera.data === 'forbidden'
  useOnReturn(async () => {
    // The user may have granted the permission in the phone's settings. Closing the system's permission dialog triggers this as
    // well.
    if (isBarred && !camera.loading && (await hasCameraPermission())) camera.refresh()
  })

  if (isBroken || camera.failed || camera.data === 'missing') return <Notice text="相机不可用，暂时无法扫码" />
  if (!camera.data) return <Loading />
  if (isBarred) {
    const allowCamera = () => (camera.data === 'forbidden' ? Linking.openSettings() : camera.refresh())
    return <Notice text="扫码需要使用相机，请允许访问相机" action={{ label: '允许访问相机', press: () => void allowCamera() }} />
  }
  return (
    <View style={styles.frame}>
      <BarcodeCamera hasTorch={hasTorch} onRead={onRead} onFail={() => setBroken(true)} />
      <ScanMask />
      <Pressable label={hasTorch ? '关闭手电筒' : '打开手电筒'} style={styles.torch} onPress={() => setTorch(!hasTorch)}>
        <Icon type={hasTorch ? 'light-off' : 'light-on'} size={30} style={styles.light} />
      </Pressable>
    </View>
  )
}

const styles = createStyle({
  frame: { flex: 1, overflow: 'hidden', backgroundColor: '#000' },
  torch: { position: 'absolute', bottom: 48, alignSelf: 'center', padding: 12 },
  light: { color: '$white' },
})
