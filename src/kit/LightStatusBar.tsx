import { use } from 'react'
import { StatusBar } from 'react-native'
import { PageShown } from './layers/PageLayers'

/** Light status bar text for a page or layer with a dark top, applied only while that is shown. */
export const LightStatusBar = () => use(PageShown) && <StatusBar barStyle="light-content" />
