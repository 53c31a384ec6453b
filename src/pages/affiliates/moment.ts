import { formatDate } from '@/vocabulary/dates'

/** The day, and the time below it. */
export const moment = (time?: number) => formatDate(time).replace(' ', '\n')
