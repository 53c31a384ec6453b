import { use } from 'react'
import { StatusBar } from 'react-native'
import { PageShown } from './layers/PageLayers'

/** White signs in the phone's own bar, for as long as the page or layer with the dark top is shown. */
export const LightStatusBar = () => use(PageShown) && <StatusBar barStyle="light-content" />
