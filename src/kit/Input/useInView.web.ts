/** Browsers do that themselves. */
export const useInView = (..._field: unknown[]) => {}
