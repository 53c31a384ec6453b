import { formatDate } from '@/vocabulary/dates'

/** Date and time on separate lines. */
export const moment = (time?: number) => formatDate(time).replace(' ', '\n')
