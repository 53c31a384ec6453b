import { type BarcodeType, Camera, CameraView } from 'expo-camera'
import { StyleSheet } from 'react-native'

/** "forbidden": only the phone's settings can still allow it. */
export type CameraState = 'ready' | 'missing' | 'refused' | 'forbidden'

type Props = {
  hasTorch: boolean
  /** Told again and again, as long as the code is in view. */
  onRead: (text: string) => void
  onFail: () => void
}

/** Whether codes can be read, after asking for the camera. */
export async function askForCamera(): Promise<CameraState> {
  const { granted, canAskAgain } = await Camera.requestCameraPermissionsAsync()
  if (granted) return 'ready'
  return canAskAgain ? 'refused' : 'forbidden'
}

/** The same without asking anybody. */
export const isCameraAllowed = async () => (await Camera.getCameraPermissionsAsync()).granted

/** The camera's picture, in which it looks for codes. */
export const CodeCamera = ({ hasTorch, onRead, onFail }: Props) => (
  <CameraView
    style={StyleSheet.absoluteFill}
    enableTorch={hasTorch}
    barcodeScannerSettings={{ barcodeTypes: codes }}
    onBarcodeScanned={({ data }) => onRead(data)}
    onMountError={onFail}
  />
)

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
