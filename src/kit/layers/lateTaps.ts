/** Phones tell of a tap where it fell. */
export const passOverTaps = (_duration: number) => {}
