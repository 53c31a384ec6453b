import type { savePicture as PhoneSave } from './savePicture'

/** Browsers have no album: there one keeps a picture by a long press on it. */
export const savePicture: typeof PhoneSave = undefined
