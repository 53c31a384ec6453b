/**
 * The factor that reduces a photo to three megapixels, which is enough for any form. Limiting the longer side would make the text
 * of long screenshots illegible.
 */
export const photoScale = (width: number, height: number) => Math.min(1, Math.sqrt(3_000_000 / (width * height)))
