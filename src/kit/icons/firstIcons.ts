// Written by scripts/icons.ts from scripts/kitIcons.ts.
import type { Shape } from '@/kit/drawingProps'

export const firstIcons = {
  close: [{ d: 'M18 6l-12 12M6 6l12 12', color: '#6E6E6E' }],
  down: [{ d: 'M6 9l6 6l6 -6', color: '#6E6E6E' }],
  left: [{ d: 'M15 6l-6 6l6 6', color: '#6E6E6E' }],
  loading: [
    { d: 'M3 12a9 9 0 1 0 18 0a9 9 0 1 0 -18 0', color: '#E5E5E5' },
    { d: 'M12 3a9 9 0 0 1 9 9', color: '#CC342C' },
  ],
  right: [{ d: 'M9 6l6 6l-6 6', color: '#6E6E6E' }],
  search: [{ d: 'M3 10a7 7 0 1 0 14 0a7 7 0 1 0 -14 0M21 21l-6 -6', color: '#6E6E6E' }],
  tick: [{ d: 'M5 12l5 5l10 -10', color: '#6E6E6E' }],
} satisfies Record<string, Shape[]>
