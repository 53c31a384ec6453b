import { PermissionsAndroid } from 'react-native'

export const requestCamera = async () => (await PermissionsAndroid.request('android.permission.CAMERA')) === 'granted'
