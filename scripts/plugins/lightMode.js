const { AndroidConfig, withAndroidStyles, withMainApplication } = require('expo/config-plugins')
const changeFile = require('./changeFile')

/**
 * Makes Android use the light mode from the start. With `userInterfaceStyle`, Expo would set it only after React Native has
 * coloured the navigation bar, which would stay dark on phones in dark mode. Phones such as Xiaomi's even invert the colours of
 * light apps unless their theme forbids it.
 */
module.exports = config =>
  withAndroidStyles(
    withMainApplication(config, file => changeFile(file, / +super\.onCreate\(\)\n/, `$&${setLight}`)),
    file => {
      file.modResults = AndroidConfig.Styles.assignStylesValue(file.modResults, forbidInversion)
      return file
    },
  )

const modes = 'androidx.appcompat.app.AppCompatDelegate'
const setLight = `    ${modes}.setDefaultNightMode(${modes}.MODE_NIGHT_NO)\n`

const parent = AndroidConfig.Styles.getAppThemeGroup()
const forbidInversion = { add: true, parent, name: 'android:forceDarkAllowed', value: 'false' }
