type QueryData = Record<string, string | string[]>

/** Parses a query string ("?a=1"). Repeated parameters become arrays. */
export function getQueryData(search = ''): QueryData {
  const parameters = new URLSearchParams(search)
  return Object.fromEntries(
    [...parameters.keys()].map(key => {
      const values = parameters.getAll(key)
      return [key, values.length > 1 ? values : (values[0] ?? '')]
    }),
  )
}

/** Removes all falsy values (including 0 and false) from a record in place, and returns it. */
export function compressQuery<Query extends object>(query: Query): Partial<Query> {
  const compressed: Partial<Query> = query
  for (const key in compressed) if (!compressed[key]) delete compressed[key]
  return compressed
}
