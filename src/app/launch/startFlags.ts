/** Whether each new version asks for consent to the privacy terms again. */
export const forceShowPrivacy = true
/** Whether the first start of a version begins with the introductory pages. */
export const forceShowGuide = false
