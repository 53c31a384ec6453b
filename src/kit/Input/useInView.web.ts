/** Browsers scroll a focused field into view themselves. */
export const useInView = (..._field: unknown[]) => {}
