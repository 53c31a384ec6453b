const { withAppDelegate, withMainActivity } = require('expo/config-plugins')

const NAME = 'PeltoMobile'

/** Makes the native projects mount the root component by the name it is registered with. */
module.exports = config =>
  withAppDelegate(
    withMainActivity(config, file => change(file, /(getMainComponentName\(\): String = )".*"/, `$1"${NAME}"`)),
    file =>
      change(
        file,
        /(\n +)(var reactNativeFactory: .*)(\1let reactNativeFactoryModuleName = .*)?/,
        `$1$2$1let reactNativeFactoryModuleName = "${NAME}"`,
      ),
  )

function change(file, pattern, changed) {
  const { contents } = file.modResults
  if (!pattern.test(contents)) throw new Error(`${file.modResults.path}: the name of the root component was not found`)
  file.modResults.contents = contents.replace(pattern, changed)
  return file
}
