import { useState } from 'react'
import type { PageQuery } from '@/core/operations'

/**
 * What a list's answers say besides its rows. Each stays with what was asked, so that a late one for the former tab does not
 * show under the next:
 *
 *     const [read, answerTo] = useAnswers(getIncome)
 *     <PagedList getData={read} query={query} … /> and answerTo(query)?.subtotal
 */
export function useAnswers<Query extends object, Answer>(getData: (query: Query & PageQuery) => Promise<Answer>) {
  const [answers, keep] = useState<Record<string, Answer>>({})
  const read = async (query: Query & PageQuery) => {
    const answer = await getData(query)
    const key = keyOf(query)
    keep(known => ({ ...known, [key]: answer }))
    return answer
  }
  return [read, (query: Query & PageQuery) => answers[keyOf(query)]] as const
}

const keyOf = ({ pageNo, pageSize, ...asked }: PageQuery) => JSON.stringify(asked)
