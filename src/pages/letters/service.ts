import { flow, func, mapRows, type Paged, type PageQuery, pagedQuery } from '@/core/operations'

/** A message from the mall to a user. */
type StationLetter = {
  id: number
  messageId: number
  isRead?: string
  createdAt?: number
  /** JSON string. */
  stationLetterContent?: { content?: string }
}

export type Letter = Pick<StationLetter, 'id' | 'messageId' | 'createdAt'> &
  Shown & {
    isRead: boolean
    /** The original text, shown when the message is opened. */
    text?: string
  }

type Shown = {
  title?: string
  content?: string
  cover?: string
  /** If set, the cover is shown large. */
  imageSize?: unknown
  /** Path or URL that opens instead of the message. */
  relatedUrl?: string
}

export const getMessageList = async (query: PageQuery) =>
  mapRows(await flow<Paged<StationLetter>>('notice2b_PageUserStationLetterDetailFlow', pagedQuery(query)), readLetter)

export const updateMessageRead = (id: number) => func('notice2b_UpdateUserStationLetterReadFunc', { id })
export const cleanAllRead = () => flow('notice2b_UpdateUserStationLetterAllReadFlow', {})

function readLetter({ isRead, stationLetterContent, ...letter }: StationLetter): Letter {
  const { noticeTemplate, extra } = readContent(stationLetterContent?.content)
  // The template has its own id and date.
  const { id, messageId, createdAt } = letter
  const own = { id, messageId, createdAt, isRead: isRead === 'READ', text: noticeTemplate?.content }
  return { ...letter, ...noticeTemplate, ...extra, ...own }
}

/** Invalid JSON counts as empty. */
function readContent(json = ''): { noticeTemplate?: Shown; extra?: Shown } {
  try {
    return JSON.parse(json) ?? {}
  } catch {
    return {}
  }
}
