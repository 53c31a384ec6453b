/** One attribute of a product with one of its values: "颜色", "白色". */
export type SkuAttribute = { attrKey: string; attrVal: string }
/** An attribute with all its available values. */
export type SkuAttributeGroup<Value extends SkuAttribute = SkuAttribute> = { attrKey: string; attributes?: Value[] }
/** The value chosen for each attribute so far. */
export type SkuChoice = Readonly<Record<string, string>>

type Sku = { attributes?: readonly SkuAttribute[] }

/** The choice that selects this SKU. */
export const choiceOf = (sku?: Sku): SkuChoice =>
  Object.fromEntries((sku?.attributes ?? []).map(({ attrKey, attrVal }) => [attrKey, attrVal]))

/** Whether a SKU exists with this value and the other chosen values. */
export const canChoose = (skus: readonly Sku[], choice: SkuChoice, { attrKey, attrVal }: SkuAttribute) =>
  skus.some(sku => contains(choiceOf(sku), { ...choice, [attrKey]: attrVal }))

/** Toggles a value. If it does not fit the other chosen values, it replaces them all. */
export function choose(skus: readonly Sku[], choice: SkuChoice, value: SkuAttribute): SkuChoice {
  const { [value.attrKey]: before, ...others } = choice
  if (before === value.attrVal) return others
  const chosen = { [value.attrKey]: value.attrVal }
  if (canChoose(skus, choice, value)) return { ...choice, ...chosen }
  return canChoose(skus, {}, value) ? chosen : choice
}

/** The SKU with exactly the chosen values; undefined until every attribute has a value. */
export const findSku = <S extends Sku>(skus: readonly S[], choice: SkuChoice) =>
  skus.find(sku => contains(choiceOf(sku), choice) && contains(choice, choiceOf(sku)))

const contains = (whole: SkuChoice, part: SkuChoice) => Object.entries(part).every(([key, value]) => whole[key] === value)

/** The first attribute without a value. */
export const firstUnselectedAttribute = (groups: readonly SkuAttributeGroup[], choice: SkuChoice) =>
  groups.find(({ attrKey }) => !(attrKey in choice))?.attrKey
