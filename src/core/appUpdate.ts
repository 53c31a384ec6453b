import { compare, validate } from 'compare-versions'
import { Linking } from 'react-native'
import { isIOS } from '@/platform/flags'
import { nativeModule } from '@/platform/nativeModule'
import type { VersionNotice } from './commonDataItems'

/** Decides what a version notice means for the running version. Invalid versions never require an update. */
export function checkUpdate({ updatedVersion, forceUpdatedVersion, forcedUpdate }: VersionNotice, running: string) {
  const covers = (version: unknown) =>
    typeof version === 'string' && validate(version) && validate(running) && compare(running, version, '<=')
  const needsUpdate = covers(updatedVersion)
  const mustUpdate = needsUpdate && covers(forceUpdatedVersion)
  return { needsUpdate, mustUpdate, canDismiss: !mustUpdate && !forcedUpdate }
}

/**
 * Opens the store page, or downloads and installs the new version. Without the installer module, the browser opens the download.
 */
export function startUpdate({ officialLink, downloadLink }: VersionNotice) {
  const installer = isIOS ? undefined : nativeModule<UpdateModule>('VexaAppUpdateModule')
  if (officialLink) open(officialLink)
  else if (downloadLink && installer) installer.gotAppUpdatePager(installerOptions, downloadLink, null)
  else if (downloadLink) open(downloadLink)
}

type UpdateModule = {
  gotAppUpdatePager: (configure: typeof installerOptions, downloadUrl: string, customNotification: null) => void
}

const installerOptions = {
  forceUpdate: false,
  silentDownload: false,
  forceReDownload: false,
  showDownloading: true,
  showNotification: false,
  showDownloadFailed: true,
  directDownload: true,
  useInternalStorage: false,
}

const open = (url: string) => Linking.openURL(url).catch(error => console.log('An error occurred', error))
