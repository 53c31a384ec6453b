import { Dimensions, StatusBar } from 'react-native'
import { createContext } from './createContext'
import { initialWindowMetrics } from './safeArea'

/** When the client starts. */
export const { width: deviceWidth, height: deviceHeight } = Dimensions.get('window')
export const androidStatusBarHeight = StatusBar.currentHeight ?? 0
/** What a page keeps free for the status bar. */
export const SafeTopInset = initialWindowMetrics?.insets.top ?? androidStatusBarHeight
/** What a page keeps free for the system's own bar or gesture line. */
export const SafeBottomInset = initialWindowMetrics?.insets.bottom ?? 0
/** Only hosts with a menu button of their own over the page need room at the right of a header. */
export const MenuButtonOffset = 0

/** How wide the window is now: phones fold and turn, and lend half of the screen to another app. */
export const ScreenWidth = createContext(deviceWidth)
/** Designs are drawn 375 wide: a length of theirs on a screen. */
export const scaleSize = (length: number, screen: number) => Math.floor((length * screen) / 375)
/** The width of one of several columns that share the screen, less the room between and around them. */
export const scaleColSize = (columns: number, space: number, screen: number) => (screen - space) / columns
/** The number in a length such as "12px". */
export const pxtoNum = (length: string) => Number(length.split('px')[0])
