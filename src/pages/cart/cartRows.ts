import { CART_GROUP_TYPE } from '@/vocabulary/cart'
import type { CartCampaign } from '@/vocabulary/cartCampaigns'
import type { CartGroupNode, CartLine, CartRenderData } from './service'

/** Rows of the cart list, from top to bottom. */
export type CartRow =
  | { kind: 'platformCampaigns'; key: string; campaigns: CartCampaign[] }
  | { kind: 'invalidHeader'; key: string }
  | { kind: 'shop'; key: string; group: CartGroupNode; lines: CartLine[]; isValid: boolean }
  | { kind: 'combination'; key: string }
  | LineRow
export type LineRow = {
  kind: 'line'
  key: string
  line: CartLine
  isValid: boolean
  isLastInShop: boolean
  isLastInCombination: boolean
}

export function cartRows(cart?: CartRenderData): CartRow[] {
  const root = cart?.cartGroup
  return childrenOf(root).flatMap(group => {
    const children = childrenOf(group)
    if (!children.length) return []
    const { hitPlatformCampaignList: campaigns = [] } = root ?? {}
    if (group.groupTypeDict === CART_GROUP_TYPE.valid) {
      return [
        ...(campaigns.length ? [{ kind: 'platformCampaigns' as const, key: 'campaigns', campaigns }] : []),
        ...children.flatMap(shop => shopRows(shop, true)),
      ]
    }
    if (group.groupTypeDict !== CART_GROUP_TYPE.invalid) return []
    return [
      { kind: 'invalidHeader' as const, key: 'invalid' },
      ...children.flatMap((child, index) =>
        child.groupTypeDict === CART_GROUP_TYPE.line
          ? lineRows([child], false, index === children.length - 1)
          : shopRows(child, false),
      ),
    ]
  })
}

export const validLines = (cart?: CartRenderData) => linesOf(cartRows(cart), true)
export const selectedLines = (cart?: CartRenderData) => validLines(cart).filter(({ isSelected }) => isSelected)

export const linesOf = (rows: CartRow[], isValid: boolean) =>
  rows.flatMap(row => (row.kind === 'line' && row.isValid === isValid ? [row.line] : []))

/** Returns the cart with `changes` applied to the given lines. */
export const withLines = (cart: CartRenderData, ids: readonly number[], changes: Partial<CartLine>): CartRenderData => ({
  ...cart,
  cartGroup: cart.cartGroup && changeGroup(cart.cartGroup, line => (ids.includes(line.id) ? { ...line, ...changes } : line)),
})

const changeGroup = (group: CartGroupNode, change: (line: CartLine) => CartLine): CartGroupNode => ({
  ...group,
  cartLine: group.cartLine && change(group.cartLine),
  childGroupList: group.childGroupList?.map(child => changeGroup(child, change)),
})

function shopRows(group: CartGroupNode, isValid: boolean): CartRow[] {
  if (group.groupTypeDict !== CART_GROUP_TYPE.shop) return []
  const children = childrenOf(group)
  const rows = children.flatMap((child, index): CartRow[] => {
    const isLast = index === children.length - 1
    if (child.groupTypeDict === CART_GROUP_TYPE.line) return lineRows([child], isValid, isLast)
    if (child.groupTypeDict !== CART_GROUP_TYPE.activity) return []
    const lines = lineRows(childrenOf(child), isValid, isLast, true)
    return lines.length ? [{ kind: 'combination', key: `combination ${lines[0]?.key}` }, ...lines] : []
  })
  const key = `shop ${group.shop?.id} ${isValid}`
  return [{ kind: 'shop', key, group, lines: linesOf(rows, isValid), isValid }, ...rows]
}

function lineRows(nodes: CartGroupNode[], isValid: boolean, endsShop: boolean, isCombined = false): LineRow[] {
  const lines = nodes.flatMap(({ cartLine }) => cartLine ?? [])
  return lines.map((line, index) => {
    const isLast = index === lines.length - 1
    return {
      kind: 'line',
      key: `line ${line.id}`,
      line,
      isValid,
      isLastInShop: endsShop && isLast,
      isLastInCombination: isCombined && isLast,
    }
  })
}

const childrenOf = (group?: CartGroupNode) => group?.childGroupList ?? []
