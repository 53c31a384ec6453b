import { Dimensions, StatusBar } from 'react-native'
import { initialWindowMetrics } from './safeArea'

// Taken once, when the client starts.
export const { width: deviceWidth, height: deviceHeight } = Dimensions.get('window')
export const androidStatusBarHeight = StatusBar.currentHeight ?? 0
/** What a page keeps free for the status bar. */
export const SafeTopInset = initialWindowMetrics?.insets.top ?? androidStatusBarHeight
/** What a page keeps free for the system's own bar or gesture line. */
export const SafeBottomInset = initialWindowMetrics?.insets.bottom ?? 0
/** Only hosts with a menu button of their own over the page need room at the right of a header. */
export const MenuButtonOffset = 0

/** Designs are drawn 375 wide; this is what one of their units is on this screen. */
export const scale = deviceWidth / 375
export const scaleSize = (length: number) => Math.floor((length * deviceWidth) / 375)
/** The width of one of several columns that share the screen, less the room between and around them. */
export const scaleColSize = (columns: number, space: number) => (deviceWidth - space) / columns
/** The number in a length such as "12px". */
export const pxtoNum = (length: string) => Number(length.split('px')[0])
