import { use } from 'react'
import { View } from 'react-native'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import { Icon } from '@/shared/pictures/Icon'
import { getDeliveryTypesMapByParams } from '@/vocabulary/deliveryTypes'
import { DialogFormContext } from '../DialogForm'
import { orderStyles } from '../orderStyles'
import { formatPlace } from './orderParams'

type Props = {
  address: Partial<MallAddress> & { name?: string }
  deliveryWay?: string
  /** The contract determines the address. */
  isFromContract: boolean
  /** Updates the part below the region. Resolves to false on failure. */
  correct: (address: { id: number; detailAddress: string }) => Promise<boolean>
}

/** Delivery address and method. A press edits the street and house number. */
export function AddressSection({ address, deliveryWay = '', isFromContract, correct }: Props) {
  const { formatMessage } = useIntl()
  const { role } = useCommonData()
  const dialogs = use(DialogFormContext)
  const { id, personName = '', personPhone, telePhone, name, detailAddress } = address

  /** Read-only: another building needs another address. */
  const place = formatPlace(address)

  const openEditor = (id: number) => {
    const close = dialogs.open({
      title: '修改详细地址',
      note: place,
      fields: [detailAddressField],
      success: async ({ detailAddress }) => {
        if (await correct({ id, detailAddress })) close()
      },
    })
  }

  return (
    <View style={orderStyles.section}>
      <Pressable
        disabled={isFromContract}
        style={styles.content}
        onPress={() => (id ? openEditor(id) : NavigationService.navigate('SelectAddress'))}
      >
        <Icon type="address" size={20} color={themes.$primaryColor} />
        {id ? (
          <View style={styles.texts}>
            <View style={styles.receiver}>
              <Text numberOfLines={1} style={styles.person}>
                {personName}
              </Text>
              <Text style={styles.person}>{personPhone || telePhone}</Text>
              <Text style={orderStyles.chip}>{getDeliveryTypesMapByParams(role, isFromContract)[deliveryWay]?.label ?? '-'}</Text>
            </View>
            {!!name && <Text style={styles.text}>{name}</Text>}
            <Text style={styles.text}>{[place, detailAddress]}</Text>
          </View>
        ) : (
          <Text style={[styles.person, styles.texts]}>
            {formatMessage({ id: 'trade.preorder.table.addressRequiredTip', defaultMessage: '请填写收货地址' })}
          </Text>
        )}
        {!isFromContract && <Icon type="right" size="xs" />}
      </Pressable>
      <View style={styles.border} aria-hidden>
        {stripes.map(stripe => (
          <View key={stripe} style={[styles.stripe, { backgroundColor: stripe % 2 ? '#8FB4E3' : '#F0A3A0' }]} />
        ))}
      </View>
    </View>
  )
}

const detailAddressField = {
  name: 'detailAddress',
  fieldProps: { inline: false, rows: 4, count: 120, placeholder: '请输入详细地址' },
  rules: [{ type: 'string' as const, required: true, min: 5, max: 120, message: '地址为5-120个字符' }],
}

/** The striped border of an airmail envelope. */
const stripes = Array.from({ length: 16 }, (_, index) => index)

const styles = createStyle({
  content: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 64, paddingVertical: 12 },
  texts: { flex: 1 },
  receiver: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, marginBottom: 4 },
  person: { ...texts.title, flexShrink: 1 },
  text: texts.detail,
  border: { flexDirection: 'row', gap: 6, height: 3, marginHorizontal: -12 },
  stripe: { flex: 1, transform: [{ skewX: '-45deg' }] },
})
