const { getDefaultConfig } = require('expo/metro-config')
const { checkMallAddress } = require('./scripts/mallAddress')
const { mallMiddleware } = require('./scripts/mallMiddleware')

// So Gradle and Xcode ask for the code of an app that goes to the stores.
if (process.argv.includes('export:embed') && process.argv.join(' ').includes('--dev false')) checkMallAddress()

// Without live bindings a module's default import, too, waits until it is needed. Nothing exported here changes later.
process.env.EXPO_UNSTABLE_LIVE_BINDINGS = 'false'

const config = getDefaultConfig(__dirname)

// Settings are written into the code when it is compiled: what was compiled under others must not be taken from the cache.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion = JSON.stringify(settings.sort())

// A phone runs each module when it is first needed, not before the first page stands.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
})

// The client and the stand-in mall share one address, so that the session's cookie works as it does at a real mall.
config.server.enhanceMiddleware = metro => {
  const mall = mallMiddleware()
  return (request, response, next) => mall(request, response, () => metro(request, response, next))
}

module.exports = config
