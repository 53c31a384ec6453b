import { formatDate } from '@/vocabulary/dates'

/** Date and time on separate lines. */
export const formatDateAndTime = (time?: number) => formatDate(time).replace(' ', '\n')
