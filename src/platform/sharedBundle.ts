/** Phones have one bundle. */
export {}
