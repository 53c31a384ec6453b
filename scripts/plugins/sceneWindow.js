const { withAppDelegate, withInfoPlist } = require('expo/config-plugins')
const changeFile = require('./changeFile')

const NAME = 'SceneApplication'

/**
 * Lets iPhones open the album, the camera and the share sheet. Expo (57) opens them on `UIApplication.keyWindow`, which is not
 * reliable in apps with scenes, so it gets the app's only window. Expo 58 does not need this.
 */
module.exports = config =>
  withInfoPlist(
    withAppDelegate(config, file => changeFile(file, /$/, application)),
    file => {
      file.modResults.NSPrincipalClass = NAME
      return file
    },
  )

const application = `
@objc(${NAME})
class ${NAME}: UIApplication {
  override var keyWindow: UIWindow? {
    (delegate as? AppDelegate)?.window ?? super.keyWindow
  }
}
`
