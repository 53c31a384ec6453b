import { type BarcodeType, Camera, CameraView } from 'expo-camera'
import { StyleSheet } from 'react-native'

/** "forbidden": only the system settings can still allow it. */
export type CameraState = 'ready' | 'missing' | 'refused' | 'forbidden'

type Props = {
  hasTorch: boolean
  /** Called repeatedly while a code is in view. */
  onRead: (text: string) => void
  onFail: () => void
}

/** Asks for permission to use the camera. */
export async function requestCameraPermission(): Promise<CameraState> {
  const { granted, canAskAgain } = await Camera.requestCameraPermissionsAsync()
  if (granted) return 'ready'
  return canAskAgain ? 'refused' : 'forbidden'
}

/** Whether the app may use the camera, without asking the user. */
export const hasCameraPermission = async () => (await Camera.getCameraPermissionsAsync()).granted

/** A camera view that scans barcodes. */
export const BarcodeCamera = ({ hasTorch, onRead, onFail }: Props) => (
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
