const { getDefaultConfig } = require('expo/metro-config')
const { checkMallAddress } = require('./scripts/mallAddress')
const { mallMiddleware } = require('./scripts/mallMiddleware')

// Gradle and Xcode use this command when they build an app for the stores.
if (process.argv.includes('export:embed') && process.argv.join(' ').includes('--dev false')) checkMallAddress()

// Without live bindings, default imports are loaded lazily as well. No export changes after its module has loaded.
process.env.EXPO_UNSTABLE_LIVE_BINDINGS = 'false'

const config = getDefaultConfig(__dirname)

// Environment variables are inlined at compile time, so code compiled with other settings must not be taken from the cache.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion = JSON.stringify(settings.sort())

// Runs each module when it is first needed, not before the first page is shown.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
})

// The app and the mock backend share one origin, so that the session cookie works as in production.
config.server.enhanceMiddleware = metro => {
  const mall = mallMiddleware()
  return (request, response, next) => {
    // Otherwise requests of the Android app fail after a pause, as the README explains.
    request.socket.server.keepAliveTimeout = 60_000
    mall(request, response, () => metro(request, response, next))
  }
}

module.exports = config
