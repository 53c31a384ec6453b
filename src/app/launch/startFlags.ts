/** Consent to the privacy terms is asked for again with each new version. */
export const forceShowPrivacy = true
/** Whether the first start of a version begins with the introductory pages. */
export const forceShowGuide = false
