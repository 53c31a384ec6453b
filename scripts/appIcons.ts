import type { IconTable } from './icons'

export const appIcons: IconTable = {}
