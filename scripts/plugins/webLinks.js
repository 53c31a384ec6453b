const { mallAddress } = require('../mallAddress')

/**
 * Makes phones open links to the mall's site in the app. The site has to name the app as well; otherwise the browser opens them.
 */
module.exports = config => {
  const origin = mallAddress()
  if (!origin) return config
  const host = new URL(origin).hostname
  const opened = { action: 'VIEW', autoVerify: true, data: [{ scheme: 'https', host }], category: ['BROWSABLE', 'DEFAULT'] }
  return {
    ...config,
    ios: { ...config.ios, associatedDomains: [`applinks:${host}`] },
    android: { ...config.android, intentFilters: [opened] },
  }
}
