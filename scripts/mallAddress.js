const { parseProjectEnv } = require('@expo/env')

/**
 * The backend's address. Read from the production settings, because Gradle and Xcode do not see the shell's variables, and
 * `expo prebuild` only loads the development settings.
 */
const mallAddress = () =>
  process.env.EXPO_PUBLIC_PRODUCTION_ORIGIN ||
  parseProjectEnv(`${__dirname}/..`, { mode: 'production', silent: true }).env.EXPO_PUBLIC_PRODUCTION_ORIGIN

/** An app needs the backend's address, and phones only allow HTTPS. */
function checkMallAddress() {
  const address = mallAddress()
  if (/^https:\/\/[^/\s]+$/.test(address ?? '')) return
  throw new Error(
    `An app needs the backend's address in EXPO_PUBLIC_PRODUCTION_ORIGIN, such as https://mall.example.com${address ? `, not ${address}` : ''}`,
  )
}

module.exports = { mallAddress, checkMallAddress }
