/** Stores require a higher build number for each release, so it is derived from the version. */
module.exports = config => {
  const [major = 0, minor = 0, patch = 0] = config.version.split('.').map(part => Number.parseInt(part, 10))
  const number = (major * 1000 + minor) * 1000 + patch
  return {
    ...config,
    ios: { ...config.ios, buildNumber: String(number) },
    android: { ...config.android, versionCode: number },
  }
}
