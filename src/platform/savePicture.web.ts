import type { savePicture as PhoneSave } from './savePicture'

/** Browsers have no album. The user can save an image by a long press. */
export const savePicture: typeof PhoneSave = undefined
