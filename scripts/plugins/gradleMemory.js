const { withGradleProperties } = require('expo/config-plugins')

/** Doubles Gradle's memory for classes. With Expo's limit, release builds may end with "OutOfMemoryError: Metaspace". */
module.exports = config =>
  withGradleProperties(config, file => {
    const options = file.modResults.find(({ key }) => key === 'org.gradle.jvmargs')
    options.value = options.value.replace('MaxMetaspaceSize=512m', 'MaxMetaspaceSize=1g')
    return file
  })
