const { withAppDelegate, withMainActivity } = require('expo/config-plugins')

const NAME = 'PeltoMobile'

/** Makes the native projects mount the root component by the name it is registered with. */
module.exports = config =>
  withAppDelegate(
    withMainActivity(config, file => rename(file, /(getMainComponentName\(\): String = )"main"/, `$1"${NAME}"`)),
    file => rename(file, /(withModuleName: )"main"/, `$1"${NAME}"`),
  )

function rename(file, pattern, name) {
  const { contents } = file.modResults
  if (!pattern.test(contents)) throw new Error(`${file.modResults.path}: the name of the root component was not found`)
  file.modResults.contents = contents.replace(pattern, name)
  return file
}
