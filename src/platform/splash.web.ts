export const hideSplash = () => {}
