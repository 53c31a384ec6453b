import { nativeModule } from '@/platform/nativeModule'
import { version } from '@/platform/version'

const info = nativeModule<{ AppVersionName?: string }>('VexaAppInfoNoPromissModule')

export const getAppVersionName = () => info?.AppVersionName || version
