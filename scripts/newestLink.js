const { withMainActivity } = require('expo/config-plugins')
const changeFile = require('./changeFile')

/**
 * Makes Android open each link once. It restarts an ended app with the link of an earlier start, and then passes the one that the
 * user has just pressed, which React Native ignores until it is ready.
 */
module.exports = config => withMainActivity(config, file => changeFile(file, / +super\.onCreate\(null\)\n/, `$&${openOnce}`))

const openOnce = `    val isFromHistory = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isFromHistory) intent.data = null
  }

  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
`
