import { Dimensions, StatusBar } from 'react-native'
import { createContext } from './createContext'
import { initialWindowMetrics } from './safeArea'

/** Size of the window at startup. */
export const { width: deviceWidth, height: deviceHeight } = Dimensions.get('window')
export const androidStatusBarHeight = StatusBar.currentHeight ?? 0
/** Space that pages keep free for the status bar. */
export const SafeTopInset = initialWindowMetrics?.insets.top ?? androidStatusBarHeight
/** Space that pages keep free for the navigation bar or gesture line. */
export const SafeBottomInset = initialWindowMetrics?.insets.bottom ?? 0
/** Space at the right of a header for the host's menu button. Only hosts with such a button need it. */
export const MenuButtonOffset = 0

/** Current width of the window, which changes on rotation, folding and split screen. */
export const ScreenWidth = createContext(deviceWidth)
/** Scales a length from the designs, which are 375 wide, to the screen. */
export const scaleSize = (length: number, screen: number) => Math.floor((length * screen) / 375)
/** The width of one of several columns, where `space` is the sum of all gaps and margins. */
export const scaleColSize = (columns: number, space: number, screen: number) => (screen - space) / columns
/** The number in a length such as "12px". */
export const pxtoNum = (length: string) => Number(length.split('px')[0])
