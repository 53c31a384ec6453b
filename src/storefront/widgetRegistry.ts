import type { Widget } from './designTypes'

/** The widgets that a first screen is made of: their code comes with the page. */
export const firstWidgets: Record<string, Widget> = {}

/** The others come once the first screen stands. `height` is the room kept free for one until then. */
export const laterWidgets: Record<string, { load: () => Promise<{ default: Widget }>; height?: number }> = {}
