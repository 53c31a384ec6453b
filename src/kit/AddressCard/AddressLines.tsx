import { isValidElement, type ReactNode } from 'react'
import { View } from 'react-native'
import { Text } from '@/kit/Text'
import type { addressStyles } from './addressStyles'

export type AddressLinesProps = {
  receiver?: string
  mobile?: string
  /** A text or an element between the name and the address. */
  remark?: ReactNode
  /** The full address. */
  detail?: string
}

type Props = AddressLinesProps & {
  styles: typeof addressStyles
  /** Label next to the name, for the default address. */
  tag?: string
}

/** The recipient and the address, for both address cards. */
export function AddressLines({ receiver, mobile, remark, detail, tag, styles }: Props) {
  return (
    <>
      <View style={styles.header}>
        <Text numberOfLines={1} style={[styles.nameText, tag !== undefined && { maxWidth: '40%' }]}>
          {receiver}
        </Text>
        <Text style={styles.mobile}>{mobile}</Text>
        {tag !== undefined && <Text style={styles.default}>{tag}</Text>}
      </View>
      {isValidElement(remark) ? remark : remark ? <Text style={styles.remark}>{remark}</Text> : null}
      <Text style={styles.detail}>{detail}</Text>
    </>
  )
}
