type QueryData = Record<string, string | string[]>

/** The parameters of a query text with its "?"; a repeated one gives the list of its values. */
export function getQueryData(search = ''): QueryData {
  const parameters = new URLSearchParams(search)
  return Object.fromEntries(
    [...parameters.keys()].map(key => {
      const values = parameters.getAll(key)
      return [key, values.length > 1 ? values : (values[0] ?? '')]
    }),
  )
}

/** Takes every empty value (also 0 and false) out of a record, and gives the record back. */
export function compressQuery<Query extends object>(query: Query): Partial<Query> {
  const compressed: Partial<Query> = query
  for (const key in compressed) if (!compressed[key]) delete compressed[key]
  return compressed
}
