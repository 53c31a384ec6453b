import { nativeModule } from './nativeModule'

const source = nativeModule<{ getConstants(): { scriptURL?: string } }>('SourceCode')?.getConstants().scriptURL

/** The development server that the app was loaded from. It serves the mock backend next to the bundle. */
export const developmentOrigin = source?.match(/^https?:\/\/[^/]+/)?.[0] ?? 'http://localhost:8081'
