import { nativeModule } from '@/platform/nativeModule'

const info = nativeModule<{ AppVersionName?: string }>('VexaAppInfoNoPromissModule')

/** Such as "2.3.0". A build without the native module may be told its version when it is made. */
export const getAppVersionName = () => info?.AppVersionName || process.env.EXPO_PUBLIC_VERSION_NAME || ''
