import { type Choices, type Conditions, type FilterField, type Range, wholeNumberIn } from '@/shared/lists/filterFields'
import type { DictOption } from '@/vocabulary/dictionary'
import type { SearchArgs } from './searchArgs'
import type { Facet, Facets } from './service'

/** The filter fields for a search response. */
export function filterFieldsOf({ brands, frontCategories, attributes = [], spec = [] }: Facets): FilterField[] {
  const groups: FilterField[] = [
    {
      key: 'brandIds',
      label: { id: 'member.search.brands', defaultMessage: '品牌' },
      kind: 'several',
      options: optionsOf(brands),
    },
    {
      key: 'frontCategoryId',
      label: { id: 'member.search.categories', defaultMessage: '分类' },
      kind: 'several',
      most: 1,
      options: optionsOf(frontCategories),
    },
    ...attributes
      .filter(({ group }) => group)
      .map(
        ({ group, nameAndCounts = [] }): FilterField => ({
          key: ATTRIBUTE + group,
          label: group,
          kind: 'several',
          options: named(nameAndCounts).map(({ name }) => ({ value: name, label: name })),
        }),
      ),
  ]
  return [
    {
      key: 'price',
      label: { id: 'member.search.priceRange', defaultMessage: '价格区间' },
      kind: 'range',
      whole: true,
      hints: [
        { id: 'member.search.minPrice', defaultMessage: '最低价' },
        { id: 'member.search.maxPrice', defaultMessage: '最高价' },
      ],
    },
    ...groups.filter(field => field.kind !== 'several' || field.options.length),
    ...named(spec).map(
      ({ name }, index): FilterField => ({
        key: SPEC + name,
        heading: index ? undefined : '规格',
        label: name,
        kind: 'range',
        hints: ['最低', '最高'],
      }),
    ),
  ]
}

/** Converts a search to the values of its filter fields. */
export function choicesOf({ lowPrc, highPrc, brandIds = [], frontCategoryId, ...args }: SearchArgs): Choices {
  return {
    price: { from: textOf(lowPrc), to: textOf(highPrc) },
    brandIds: brandIds.map(String),
    frontCategoryId: [frontCategoryId ?? []].flat().map(String),
    ...prefixed(ATTRIBUTE, Object.entries(args.attributes ?? {})),
    ...prefixed(
      SPEC,
      (args.specAttributes ?? []).map(({ attrKey, gte, lte }) => [attrKey, { from: gte, to: lte }]),
    ),
  }
}

/** Converts filter conditions to search arguments. Keeps filters that the response did not offer. */
export function argsOf(conditions: Conditions, { brands, frontCategories, attributes, spec }: Facets): Partial<SearchArgs> {
  const [lowPrc, highPrc] = pricesIn(rangeIn(conditions.price))
  const chosen = (key: string, facets?: Facet[]) => {
    return listIn(conditions[key]).map(text => facets?.find(facet => String(facet.key) === text)?.key ?? text)
  }
  const limits = (spec ?? []).map(({ name }) => {
    const { from, to } = rangeIn(conditions[SPEC + name])
    return { attrKey: name, gte: from || undefined, lte: to || undefined }
  })
  return {
    pageNo: 1,
    lowPrc,
    highPrc,
    ...(brands?.length && { brandIds: chosen('brandIds', brands) }),
    ...(frontCategories?.length && { frontCategoryId: chosen('frontCategoryId', frontCategories)[0] }),
    ...(attributes?.length && {
      attributes: Object.fromEntries(
        attributes
          .map(({ group }) => [group, listIn(conditions[ATTRIBUTE + group])] as const)
          .filter(([, values]) => values.length),
      ),
    }),
    ...(limits.length && { specAttributes: limits.some(({ gte, lte }) => gte || lte) ? limits : [] }),
  }
}

/** Whether any filter is active. */
export const isFiltered = ({ lowPrc, highPrc, frontCategoryId, brandIds, attributes, specAttributes }: SearchArgs) =>
  lowPrc !== undefined ||
  highPrc !== undefined ||
  !!frontCategoryId ||
  !!brandIds?.length ||
  !!specAttributes?.length ||
  Object.values(attributes ?? {}).some(values => values.length)

/** Prefixes for keys that contain attribute names, which merchants choose freely. */
const ATTRIBUTE = 'attribute '
const SPEC = 'spec '

const prefixed = (prefix: string, entries: [string, unknown][]) =>
  Object.fromEntries(entries.map(([name, value]) => [prefix + name, value]))

/** Omits entries without a name. */
const named = <T extends { name: string }>(facets: readonly T[] = []) => facets.filter(({ name }) => name)
const uniqueOf = (facets: readonly Facet[] = []) =>
  facets.filter(({ key }, index) => facets.findIndex(other => other.key === key) === index)
const optionsOf = (facets?: Facet[]): DictOption[] =>
  uniqueOf(named(facets)).map(({ key, name }) => ({ value: String(key), label: name }))

const textOf = (value?: number) => (value === undefined ? undefined : String(value))
/** Swaps the prices if they are in the wrong order. */
function pricesIn({ from = '', to = '' }: Range) {
  const [low, high] = [from, to].map(wholeNumberIn).map(text => (text ? Number(text) : undefined))
  return low !== undefined && high !== undefined && low > high ? [high, low] : [low, high]
}
const listIn = (value: unknown) => (Array.isArray(value) ? value.map(String) : [])
const rangeIn = (value: unknown): Range => (typeof value === 'object' && value ? value : {})
