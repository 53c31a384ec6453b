import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { RadioSelectModal } from '@/shared/dialogs/RadioSelectModal'
import { useRecord } from '@/shared/reading/useRecord'
import { addressText, getEnabledAddresses } from './addressBook'
import { isUsable, type MallAddress } from './bookCalls'

type Props = {
  visible: boolean
  onClose: () => void
  onChange: (address: MallAddress) => void
  /** The selected address. */
  defaultValue?: { id?: number }
  /** Replaces the buyer's address book. */
  dataList?: MallAddress[]
}

/** A sheet for choosing one of the buyer's addresses. */
export function AddressSelectModal({ visible, onClose, onChange, defaultValue, dataList }: Props) {
  const { formatMessage } = useIntl()
  const book = useRecord({ getData: getEnabledAddresses, enabled: visible && !dataList?.length })
  const addresses = dataList?.length ? dataList : (book.data ?? []).filter(isUsable)
  return (
    <RadioSelectModal
      visible={visible}
      title={formatMessage({ id: 'trade.order.logistics.addressSelect', defaultMessage: '收货地址' })}
      value={defaultValue?.id}
      data={addresses.map(address => ({
        value: address.id,
        labelRender: () => (
          <View style={styles.address}>
            <Text style={styles.person}>
              {address.personName}
              <Text style={styles.phone}>{`\u00a0\u00a0${address.personPhone ?? ''}`}</Text>
            </Text>
            <Text style={styles.place}>{addressText(address)}</Text>
          </View>
        ),
      }))}
      onChange={id => {
        const chosen = addresses.find(address => address.id === id)
        if (chosen) onChange(chosen)
      }}
      onClose={onClose}
      hasButton={false}
      loading={book.loading}
      failed={book.failed}
      refresh={book.refresh}
      emptyLabel={book.data?.length ? '暂无可用的收货地址' : '暂无收货地址'}
      emptyAction={{
        label: '新建地址',
        press: () => {
          onClose()
          NavigationService.navigate('CreateAddress')
        },
      }}
    />
  )
}

const styles = createStyle({
  address: { gap: 4 },
  person: texts.strong,
  phone: { fontWeight: '400', color: '$colorBtnText' },
  place: texts.body,
})
