import Constants from 'expo-constants'

/** The machine that the app is developed on: it serves the stand-in mall beside the bundle. */
export const developmentOrigin = `http://${Constants.expoConfig?.hostUri ?? 'localhost:8081'}`
