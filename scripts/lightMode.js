const { withMainApplication } = require('expo/config-plugins')
const changeFile = require('./changeFile')

/**
 * Makes Android use the light mode from the start. Expo applies `userInterfaceStyle` only after React Native has coloured the
 * navigation bar, which would stay dark on phones in dark mode.
 */
module.exports = config => withMainApplication(config, file => changeFile(file, / +super\.onCreate\(\)\n/, `$&${setLight}`))

const modes = 'androidx.appcompat.app.AppCompatDelegate'
const setLight = `    ${modes}.setDefaultNightMode(${modes}.MODE_NIGHT_NO)\n`
