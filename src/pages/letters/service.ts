import { flow, func, mapRows, type Paged, type PageQuery, paged } from '@/core/operations'

/** A notice of the mall to one user. */
type StationLetter = {
  id: number
  messageId: number
  isRead?: string
  createdAt?: number
  /** JSON. */
  stationLetterContent?: { content?: string }
}

export type Letter = Pick<StationLetter, 'id' | 'messageId' | 'createdAt'> &
  Shown & {
    isRead: boolean
    /** As the mall has written it, for whoever opens the letter. */
    text?: string
  }

type Shown = {
  title?: string
  content?: string
  cover?: string
  /** With a size the cover is shown large. */
  imageSize?: unknown
  /** Opened in place of the letter: a path of the client, or an address. */
  relatedUrl?: string
}

export const getMessageList = async (query: PageQuery) =>
  mapRows(await flow<Paged<StationLetter>>('notice2b_PageUserStationLetterDetailFlow', paged(query)), readLetter)

export const updateMessageRead = (id: number) => func('notice2b_UpdateUserStationLetterReadFunc', { id })
export const cleanAllRead = () => flow('notice2b_UpdateUserStationLetterAllReadFlow', {})

function readLetter({ isRead, stationLetterContent, ...letter }: StationLetter): Letter {
  const { noticeTemplate, extra } = readContent(stationLetterContent?.content)
  // The template has an id and a date of its own.
  const { id, messageId, createdAt } = letter
  const own = { id, messageId, createdAt, isRead: isRead === 'READ', text: noticeTemplate?.content }
  return { ...letter, ...noticeTemplate, ...extra, ...own }
}

/** What is no record says nothing. */
function readContent(json = ''): { noticeTemplate?: Shown; extra?: Shown } {
  try {
    return JSON.parse(json) ?? {}
  } catch {
    return {}
  }
}
