import { Drawing } from './Drawing'
import type { DrawingProps } from './drawingProps'
import { firstIcons } from './icons/firstIcons'
import { kitIcons } from './icons/kitIcons'

export const icons = { ...firstIcons, ...kitIcons }
export type IconName = keyof typeof icons

export const iconSizes = { xxs: 15, xs: 18, sm: 21, md: 22, lg: 36 }

export type IconProps = Omit<DrawingProps, 'shapes' | 'size'> & { type: IconName; size?: keyof typeof iconSizes | number }

/** An icon from the kit's icon set. */
export function Icon({ type, size = 20, ...props }: IconProps) {
  return <Drawing shapes={icons[type]} size={typeof size === 'string' ? iconSizes[size] : size} {...props} />
}
