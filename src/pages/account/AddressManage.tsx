import { useEffect, useState } from 'react'
import { useCommonData } from '@/core/commonData'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { requireRoles } from '@/core/session'
import { AddressCard } from '@/kit/AddressCard/AddressCard'
import { Modal } from '@/kit/Modal'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { texts } from '@/kit/texts'
import {
  addressText,
  deleteAddress,
  getAddressList,
  getUsableAddresses,
  updateDefaultAddress,
} from '@/shared/addresses/addressBook'
import type { MallAddress } from '@/shared/addresses/bookCalls'
import { setDeliveryAddress } from '@/shared/addresses/deliveryPlace'
import { confirm } from '@/shared/dialogs/dialogs'
import { CommonFlatList } from '@/shared/lists/CommonFlatList'
import { ListSkeleton } from '@/shared/lists/ListSkeleton'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { Sending } from '@/shared/page/Sending'
import { useLeave } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { useAction } from '@/shared/reading/useAction'
import { useRecord } from '@/shared/reading/useRecord'
import { ADDRESS_AUDIT_STATUS_COLOR, ADDRESS_AUDIT_STATUS_MAP } from '@/vocabulary/addresses'
import { isDistributor } from '@/vocabulary/roles'

/** The buyer's address book, to manage it or to select the delivery address. */
export default function AddressManage({ isChoice = false }) {
  const { formatMessage } = useIntl()
  const { selectedId, firstAdd } = useParams('SelectAddress')
  const isDealer = isDistributor(useCommonData().role)
  const [isManaging, setManaging] = useState(!isChoice)
  const isSelecting = isChoice || !!selectedId

  // Dealers manage all their addresses, but can only select approved ones.
  const book = useRecord({
    getData: async (all: boolean) => {
      await requireRoles()
      return all ? getAddressList() : getUsableAddresses()
    },
    args: isManaging || !isDealer,
    isOnShow: true,
  })

  const goBack = useLeave()
  const choose = useAction(async (address: MallAddress) => {
    await setDeliveryAddress(address)
    goBack()
  })
  const makeDefault = useAction(async (row: MallAddress) => {
    // The request contains the whole address. While the list is loading, the row may lack what the user has just edited.
    const address = book.loading ? (await getAddressList()).find(({ id }) => id === row.id) : row
    if (address) await updateDefaultAddress(address)
    await book.refresh()
  })
  const remove = useAction(async ({ id }: MallAddress) => {
    await deleteAddress(id)
    await book.refresh()
  })
  const confirmRemoval = async (address: MallAddress) => {
    const title = formatMessage({ id: 'trade.address.hint', defaultMessage: '提示' })
    const remark = formatMessage({ id: 'common.action.areYouSureToDelete', defaultMessage: '确定删除吗？' })
    if (await confirm(title, remark, { activeOk: true })) await remove.run(address)
  }

  const addButton = {
    label: formatMessage({ id: 'trade.address.newAddress', defaultMessage: '新建地址' }),
    press: () => add(book.data),
  }
  const leave = () => {
    if (isChoice && isManaging) setManaging(false)
    else NavigationService.pop()
  }
  useEffect(() => {
    if (String(firstAdd) === 'true') Toast.info('请先维护至少一条收货地址')
  }, [firstAdd])

  return (
    <PageWrapper
      title={
        isSelecting
          ? formatMessage({ id: 'trade.address.chooseShippingAddress', defaultMessage: '选择收货地址' })
          : formatMessage({ id: 'trade.address.addressManage', defaultMessage: '地址管理' })
      }
      onLeftClick={leave}
      foot={isManaging ? addButton : undefined}
      rightContent={
        isSelecting && (
          <Pressable style={styles.mode} onPress={() => setManaging(!isManaging)}>
            <Text style={styles.modeText}>
              {isManaging
                ? formatMessage({ id: 'trade.address.finished', defaultMessage: '完成' })
                : formatMessage({ id: 'trade.address.management', defaultMessage: '管理' })}
            </Text>
          </Pressable>
        )
      }
    >
      <Answer
        of={book}
        skeleton={<ListSkeleton onPage />}
        emptyLabel={formatMessage({ id: 'trade.address.haveNotAddedAddressInfo', defaultMessage: '您暂未添加地址信息~' })}
        emptyAction={isManaging ? undefined : addButton}
      >
        {addresses => (
          <CommonFlatList
            data={addresses}
            keyExtractor={({ id }) => String(id)}
            contentContainerStyle={styles.list}
            renderItem={({ item }) => (
              <AddressCard
                receiver={item.personName}
                mobile={item.personPhone || item.telePhone}
                detail={addressText(item)}
                remark={isDealer && <AuditStatus status={item.auditStatus} />}
                isDefault={item.isDefault}
                selectable={!isManaging}
                selected={item.id === Number(selectedId)}
                editable={isManaging && !(isDealer && item.auditStatus === 'AUTHING')}
                onSelect={() => choose.run(item)}
                onChange={() => makeDefault.run(item)}
                onEdit={() => NavigationService.navigate('CreateAddress', { id: item.id })}
                onRemove={() => confirmRemoval(item)}
                style={styles.card}
                styles={cardStyles}
              />
            )}
          />
        )}
      </Answer>
      <Sending visible={makeDefault.busy || remove.busy} hasSpinner />
    </PageWrapper>
  )
}

function AuditStatus({ status = 'NO_AUTH' }: { status?: MallAddress['auditStatus'] }) {
  const label = ADDRESS_AUDIT_STATUS_MAP[status]
  return label ? <Text style={[styles.status, { color: ADDRESS_AUDIT_STATUS_COLOR[status] }]}>{label}</Text> : null
}

function add(addresses: MallAddress[] = []) {
  if (addresses.length < MAX_ADDRESSES) return NavigationService.navigate('CreateAddress')
  Modal.alert({
    title: '提示',
    remark: '为了保证您的体验，当前收货地址仅支持创建100条，超出部分将无法创建，请您优化现有的收货地址',
    direction: 'column',
    maskClosable: true,
    actions: [{ text: '确认', confirm: true, onPress: close => close() }],
  })
}

const MAX_ADDRESSES = 100

/** The address is as prominent as the recipient, since it is read more often. */
const cardStyles = createStyle({
  nameText: { fontWeight: '600' },
  mobile: { color: '$colorBtnText' },
  detail: texts.body,
  line: { marginTop: 12, marginBottom: 4 },
  text: { fontSize: 13, color: '$colorBtnText' },
})

const styles = createStyle({
  mode: { height: 44, justifyContent: 'center' },
  modeText: { fontSize: '$fontSize_14', color: '$colorTextBase' },
  list: { paddingTop: 8 },
  card: { marginHorizontal: 12, marginBottom: 8, borderRadius: '$radius_common' },
  status: { ...texts.note, marginTop: -4, marginBottom: 4 },
})
