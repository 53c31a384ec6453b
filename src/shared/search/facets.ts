import type { Facet, Facets } from './service'

/** Keeps active filters in the list, even if the filtered response no longer offers them. */
export function parseAttrFromChosen<Answer extends Facets>(answer: Answer): Answer {
  const { chosen } = answer
  if (!chosen?.length) return answer
  const ofType = (type: number): Facet[] => chosen.filter(one => one.type === type).map(({ key, name }) => ({ key, name }))
  const values = ofType(2)
  const attributes = [...new Set(values.map(({ key }) => String(key)))].map(group => ({
    group,
    nameAndCounts: values.filter(({ key }) => String(key) === group).map(({ name }) => ({ name })),
  }))
  return {
    ...answer,
    attributes: answer.attributes?.length ? answer.attributes : attributes,
    brands: answer.brands?.length ? answer.brands : ofType(1),
    frontCategories: answer.frontCategories?.length ? answer.frontCategories : ofType(3),
  }
}
