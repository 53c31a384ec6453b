/** One attribute of a product with one of its values: "颜色", "白色". */
export type SkuAttribute = { attrKey: string; attrVal: string }
/** An attribute with all values that its product comes in, as the backend lists them for the choice. */
export type SkuAttributeGroup<Value extends SkuAttribute = SkuAttribute> = { attrKey: string; attributes?: Value[] }
/** The value chosen for each attribute so far. */
export type SkuChoice = Readonly<Record<string, string>>

type Sku = { attributes?: readonly SkuAttribute[] }

/** The choice that leads to a SKU. */
export const choiceOf = (sku?: Sku): SkuChoice =>
  Object.fromEntries((sku?.attributes ?? []).map(({ attrKey, attrVal }) => [attrKey, attrVal]))

/** Whether some SKU has this value together with what is chosen for the other attributes. */
export const canChoose = (skus: readonly Sku[], choice: SkuChoice, { attrKey, attrVal }: SkuAttribute) =>
  skus.some(sku => contains(choiceOf(sku), { ...choice, [attrKey]: attrVal }))

/** The choice after a press on a value: a second press takes it back; one that fits no other choice begins anew with it. */
export function choose(skus: readonly Sku[], choice: SkuChoice, value: SkuAttribute): SkuChoice {
  const { [value.attrKey]: before, ...others } = choice
  if (before === value.attrVal) return others
  const chosen = { [value.attrKey]: value.attrVal }
  if (canChoose(skus, choice, value)) return { ...choice, ...chosen }
  return canChoose(skus, {}, value) ? chosen : choice
}

/** The SKU that has exactly the chosen values; none while an attribute is open. */
export const findSku = <S extends Sku>(skus: readonly S[], choice: SkuChoice) =>
  skus.find(sku => contains(choiceOf(sku), choice) && contains(choice, choiceOf(sku)))

const contains = (whole: SkuChoice, part: SkuChoice) => Object.entries(part).every(([key, value]) => whole[key] === value)

/** The first attribute without a value. */
export const openAttribute = (groups: readonly SkuAttributeGroup[], choice: SkuChoice) =>
  groups.find(({ attrKey }) => !(attrKey in choice))?.attrKey
