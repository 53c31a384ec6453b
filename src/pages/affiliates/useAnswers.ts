import { useState } from 'react'
import type { PageQuery } from '@/core/operations'

/**
 * Keeps the extra fields of a list's responses, such as totals. They are stored by query, so that a late response for the
 * previous tab does not appear under the next one:
 *
 *     const [read, answerTo] = useAnswers(getIncome)
 *     <PagedList getData={read} query={query} … /> and answerTo(query)?.subtotal
 */
export function useAnswers<Query extends object, Answer>(getData: (query: Query & PageQuery) => Promise<Answer>) {
  const [answers, setAnswers] = useState<Record<string, Answer>>({})
  const read = async (query: Query & PageQuery) => {
    const answer = await getData(query)
    const key = keyOf(query)
    setAnswers(known => ({ ...known, [key]: answer }))
    return answer
  }
  return [read, (query: Query & PageQuery) => answers[keyOf(query)]] as const
}

const keyOf = ({ pageNo, pageSize, ...conditions }: PageQuery) => JSON.stringify(conditions)
