const { withMainApplication } = require('expo/config-plugins')
const changeFile = require('./changeFile')

/** Gives Android's own font a name that React Native accepts in all weights. `Text` explains why it needs a name. */
module.exports = config => withMainApplication(config, file => changeFile(file, / +super\.onCreate\(\)\n/, `$&${nameFont}`))

const nameFont =
  '    com.facebook.react.common.assets.ReactFontManager.getInstance()' +
  '.addCustomFont("sans-serif", android.graphics.Typeface.DEFAULT)\n'
