/** Only browsers know pages from before the client was started. */
export const goToPageBefore = () => false
