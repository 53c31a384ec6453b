import { type ReactNode, useEffect, useState } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Loading } from '@/kit/Loading'
import { Pressable } from '@/kit/Pressable'
import { useSyncedState } from '@/kit/useSyncedState'
import { loadChunk, preloadChunk } from '@/shared/reading/loadChunk'
import { useAction } from '@/shared/reading/useAction'
import {
  type DistrictEntry,
  getAddressFromStorage,
  getReceiveAddress,
  getReceiveLocation,
  type RegionAddress,
  saveAddressInStorage,
} from '@/vocabulary/addresses'
import type { RegionSheet } from './RegionSheet'

type Props = {
  /** Opens the picker when pressed. Usually shows the selected region. */
  children?: ReactNode
  /** The accessibility label, if `children` are not sufficient. */
  label?: string
  title?: string
  initAddress?: Partial<RegionAddress>
  /** The number of levels to choose: 1 province, 2 city, 3 county, 4 street. */
  level?: 1 | 2 | 3 | 4
  /** Requires a complete choice, or one down to this level. A district without subdivisions is always complete. */
  mustComplete?: boolean | 1 | 2 | 3
  /** Starts with the region chosen last, and stores the new one for the whole client. */
  remembered?: boolean
  /** Called when the picker closes after the user has chosen a region, even the same one. Missing levels are "". */
  handleOk?: (address: RegionAddress) => void
  onClose?: (address: RegionAddress) => void
  style?: StyleProp<ViewStyle>
  childWrapStyle?: StyleProp<ViewStyle>
}

/** Opens a picker for a region, level by level. */
export function AddressCommonPicker({
  children,
  level = 4,
  initAddress,
  remembered = false,
  mustComplete = false,
  ...props
}: Props) {
  const [address, setAddress] = useSyncedState(initAddress)
  /** Each opening starts with the current value. */
  const [opening, setOpening] = useState<{ count: number; start: DistrictEntry[]; Sheet: typeof RegionSheet }>()
  const [isVisible, setVisible] = useState(false)

  useEffect(() => preloadChunk(loadSheet), [])
  const open = useAction(async () => {
    const part = await loadChunk(loadSheet)
    if (!part) return
    const start = remembered ? await getAddressFromStorage() : address
    const { districtList } = getReceiveLocation(start, level)
    setOpening({ count: (opening?.count ?? 0) + 1, start: districtList, Sheet: part.RegionSheet })
    setVisible(true)
  })

  const close = (choice: DistrictEntry[], isComplete: boolean) => {
    setVisible(false)
    const chosen = getReceiveAddress(choice)
    props.onClose?.(chosen)
    const hasChosen = choice.length > 0 && choice !== opening?.start
    const isEnough = mustComplete === true ? isComplete : isComplete || choice.length >= Number(mustComplete)
    if (!isEnough) return
    if (remembered && choice.length) saveAddressInStorage(chosen).catch(() => {})
    if (!hasChosen) return
    setAddress(chosen)
    props.handleOk?.(chosen)
  }

  return (
    <View style={props.style}>
      <Pressable label={props.label} style={props.childWrapStyle} onPress={() => open.run()}>
        {children}
      </Pressable>
      <Loading toast visible={open.busy} />
      {opening && (
        <opening.Sheet
          key={opening.count}
          visible={isVisible}
          title={props.title}
          level={level}
          start={opening.start}
          onClose={close}
        />
      )}
    </View>
  )
}

const loadSheet = () => import('./RegionSheet')
