import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Loading } from '@/kit/Loading'
import { createStyle } from '@/kit/style'

/** Shows a busy indicator when updating the cart takes long. Does not block the buyer. */
export function CartBusy({ busy }: { busy: boolean }) {
  const [isLong, setLong] = useState(false)
  useEffect(() => {
    if (!busy) return
    const timer = setTimeout(() => setLong(true), 300)
    return () => {
      clearTimeout(timer)
      setLong(false)
    }
  }, [busy])
  if (!busy || !isLong) return null
  return (
    <View style={styles.layer}>
      <Loading style={styles.box} />
    </View>
  )
}

const styles = createStyle({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  box: { width: 90, height: 90, margin: 0, borderRadius: 8, backgroundColor: 'rgba(0, 0, 0, .7)' },
})
