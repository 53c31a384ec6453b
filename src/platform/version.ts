import { expo } from '@/../app.json'

/** Version of this build, such as "2.3.0". */
export const version = expo.version
