const { withMainActivity } = require('expo/config-plugins')
const changeFile = require('./changeFile')

/**
 * Makes Android open each link once, and the newest one. Android restarts an ended app with the link of its first start. It passes
 * newer links to `onNewIntent`, but React Native ignores them there until it is ready.
 */
module.exports = config => withMainActivity(config, file => changeFile(file, / +super\.onCreate\(null\)\n/, `$&${openOnce}`))

/** Completes `onCreate` and begins another method, which the closing brace of `onCreate` ends. */
const openOnce = `    val isFromHistory = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isFromHistory) intent.data = null
  }

  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
`
