const { withAppDelegate, withMainActivity } = require('expo/config-plugins')
const changeFile = require('./changeFile')

const NAME = 'PeltoMobile'

/** Makes the native projects mount the root component by the name it is registered with. */
module.exports = config =>
  withAppDelegate(
    withMainActivity(config, file => changeFile(file, /(getMainComponentName\(\): String = )".*"/, `$1"${NAME}"`)),
    file => changeFile(file, / +var reactNativeFactory: .*\n/, `$&  let reactNativeFactoryModuleName = "${NAME}"\n`),
  )
