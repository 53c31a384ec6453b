/** Phones mount the root component themselves. */
export const mountOnPage = (_name: string) => {}
