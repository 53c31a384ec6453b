/** Whether each new version asks for consent to the privacy terms again. */
export const forceShowPrivacy = true
/** Whether the first launch of a version shows the introduction. */
export const forceShowGuide = false
