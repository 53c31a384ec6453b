export const UPLOAD_URL = '/api/vantle/files/upload'
/** In megabytes, for pictures whose field names no other limit. */
export const UPLOAD_LIMIT_SIZE = 1
