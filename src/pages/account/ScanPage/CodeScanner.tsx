import { type BarcodeType, Camera, CameraView } from 'expo-camera'
import { useState } from 'react'
import { Linking, View } from 'react-native'
import { Loading } from '@/kit/Loading'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { prepareCodeReader } from '@/platform/codeReader'
import { isNative } from '@/platform/flags'
import { Notice } from '@/shared/page/Notice'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { ScanMask } from './ScanMask'

/** The camera, which reads every code that it sees: as long as it is there, and again and again. */
export function CodeScanner({ onRead }: { onRead: (text: string) => void }) {
  const camera = useRecord({ getData: openCamera, isPublic: true })
  const [isBroken, setBroken] = useState(false)
  const [hasTorch, setTorch] = useState(false)

  if (isBroken || camera.failed || camera.data === 'missing') return <Notice text="没有可用的相机，无法扫码" />
  if (!camera.data) return <Loading />
  if (camera.data !== 'ready') {
    const allow = () => (camera.data === 'forbidden' ? Linking.openSettings() : camera.refresh())
    return <Notice text="扫码需要使用相机，请允许访问相机" action={{ label: '允许使用相机', press: () => void allow() }} />
  }
  return (
    <View style={styles.frame}>
      <CameraView
        style={styles.camera}
        facing="back"
        autofocus="on"
        enableTorch={hasTorch}
        barcodeScannerSettings={{ barcodeTypes: codes }}
        onBarcodeScanned={({ data }) => onRead(data)}
        onMountError={() => setBroken(true)}
      />
      <ScanMask />
      <Pressable
        label={hasTorch ? '关闭手电筒' : '打开手电筒'}
        aria-pressed={hasTorch}
        style={styles.torch}
        onPress={() => setTorch(!hasTorch)}
      >
        <Icon type={hasTorch ? 'light-off' : 'light-on'} size={30} style={styles.light} />
      </Pressable>
    </View>
  )
}

/** Asks for it where that is needed. "forbidden": only the phone's settings can still allow it. */
async function openCamera(): Promise<'ready' | 'missing' | 'refused' | 'forbidden'> {
  if (!isNative && !(await CameraView.isAvailableAsync())) return 'missing'
  const { granted, canAskAgain } = await Camera.requestCameraPermissionsAsync()
  if (!granted) return canAskAgain ? 'refused' : 'forbidden'
  await prepareCodeReader()
  return 'ready'
}

const codes: BarcodeType[] = [
  'code128',
  'code39',
  'code93',
  'codabar',
  'datamatrix',
  'ean13',
  'ean8',
  'itf14',
  'qr',
  'upc_a',
  'upc_e',
  'pdf417',
  'aztec',
]

const styles = createStyle({
  frame: { flex: 1, overflow: 'hidden', backgroundColor: '#000' },
  camera: { flex: 1 },
  torch: { position: 'absolute', bottom: 48, alignSelf: 'center', padding: 12 },
  light: { color: '$white' },
})
