/**
 * The factor that reduces a photo to 2048 × 1536 pixels, or as many in another format. Limiting only the longer side would make
 * the text of long screenshots illegible.
 */
export const photoScale = (width: number, height: number) => Math.min(1, Math.sqrt((2048 * 1536) / (width * height)))
