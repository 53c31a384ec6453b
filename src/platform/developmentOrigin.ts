import Constants from 'expo-constants'

/** The development server, which serves the mock backend next to the bundle. */
export const developmentOrigin = `http://${Constants.expoConfig?.hostUri ?? 'localhost:8081'}`
