export type Placement = keyof typeof opposites
export type Frame = { x: number; y: number; width: number; height: number }
type Size = { width: number; height: number }

/** Half the width of the arrow. */
export const POPOVER_TRIANGLE_WIDTH = 4

/** The wanted placement, or the opposite one if the box only fits there. */
export function fittingPlacement(wanted: Placement, anchor: Frame, box: Size, window: Size): Placement {
  const hasRoom = (placement: Placement) => {
    if (placement.startsWith('top')) return box.height <= anchor.y
    if (placement.startsWith('bottom')) return anchor.y + anchor.height + box.height <= window.height
    if (placement === 'left') return box.width <= anchor.x
    return anchor.x + anchor.width + box.width <= window.width
  }
  return !hasRoom(wanted) && hasRoom(opposites[wanted]) ? opposites[wanted] : wanted
}

/** Positions the box in the window, and the arrow on the box. */
export function placeBox(placement: Placement, { x, y, width, height }: Frame, box: Size, window: Size) {
  const gap = POPOVER_TRIANGLE_WIDTH + 8
  const above = y - box.height - gap
  const below = y + height + gap
  const middle = x + (width - box.width) / 2
  const beside = y + (height - box.height) / 2
  const wanted = {
    top: { left: middle, top: above },
    'top-left': { left: x, top: above },
    'top-right': { left: x + width - box.width, top: above },
    bottom: { left: middle, top: below },
    'bottom-left': { left: x - 8, top: below },
    'bottom-right': { left: x + width - box.width + 8, top: below },
    left: { left: x - box.width - gap, top: beside },
    right: { left: x + width + gap, top: beside },
  }[placement]
  const left = between(margin, wanted.left, window.width - box.width - margin)
  const top = between(margin, wanted.top, window.height - box.height - margin)

  const across = between(8, x + width / 2 - left - POPOVER_TRIANGLE_WIDTH, box.width - 16)
  const down = between(8, y + height / 2 - top - POPOVER_TRIANGLE_WIDTH, box.height - 16)
  const isBeside = placement === 'left' || placement === 'right'
  const edge = -POPOVER_TRIANGLE_WIDTH
  const arrow = {
    ...(isBeside ? { top: down } : { left: across }),
    ...(placement.startsWith('top') ? { bottom: edge } : placement.startsWith('bottom') ? { top: edge } : null),
    ...(placement === 'left' ? { right: edge } : placement === 'right' ? { left: edge } : null),
  }
  return { left, top, arrow }
}

/** Minimum distance from the edges of the window. */
const margin = 8

const between = (least: number, value: number, most: number) => Math.max(least, Math.min(value, most))

const opposites = {
  top: 'bottom',
  'top-left': 'bottom-left',
  'top-right': 'bottom-right',
  bottom: 'top',
  'bottom-left': 'top-left',
  'bottom-right': 'top-right',
  left: 'right',
  right: 'left',
} as const
