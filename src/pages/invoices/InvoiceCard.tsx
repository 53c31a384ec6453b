import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Checkbox } from '@/kit/Checkbox'
import { Pressable } from '@/kit/Pressable'
import { RadioMark } from '@/kit/Radio/RadioMark'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { change } from '@/shared/cards/ActionRow'
import { Sending } from '@/shared/page/Sending'
import { Icon } from '@/shared/pictures/Icon'
import { useAction } from '@/shared/reading/useAction'
import { labelOf } from '@/vocabulary/dictionary'
import { INVOICE_TYPES_MAP } from '@/vocabulary/invoices'
import { deleteNotDealerInvoice, type InvoiceInfo, setDefaultNotDealerInvoice } from './service'

type Props = {
  title: InvoiceInfo
  /** A dealer's record belongs to the company, and cannot be deleted or replaced. */
  isDealer: boolean
  isChosen: boolean
  /** Given when a title is being selected. Replaces the other actions. */
  onChoose?: () => void
  onChange: () => Promise<unknown>
}

export function InvoiceCard({ title, isDealer, isChosen, onChoose, onChange }: Props) {
  const { formatMessage } = useIntl()
  const isCompany = isDealer || title.invoiceTitleTypeDict === 'COMPANY'
  const content = (
    <View style={styles.content}>
      <Text numberOfLines={1} style={texts.strong}>
        {formatMessage({ id: 'trade.order.ElectronicInvoice', defaultMessage: '电子发票' })}
        {'\u00a0'}
        {title.invoiceTitle}
      </Text>
      <Text style={texts.detail}>抬头类型：{isCompany ? '公司' : '个人'}</Text>
      {isCompany && (
        <Text style={texts.detail}>
          {formatMessage({ id: 'user.invoice.taxpayerIdentificationCode', defaultMessage: '纳税人识别码' })}：
          {title.taxpayersNum || '-'}
        </Text>
      )}
      <Text style={texts.detail}>发票类型：{isDealer ? '公司' : labelOf(INVOICE_TYPES_MAP, title.invoiceKindDict)}</Text>
    </View>
  )
  if (onChoose) {
    return (
      <Pressable
        role="radio"
        aria-checked={isChosen}
        label={title.invoiceTitle}
        style={[styles.card, styles.choice]}
        onPress={onChoose}
      >
        <RadioMark checked={isChosen} />
        {content}
      </Pressable>
    )
  }
  return (
    <View style={styles.card} role="group" aria-label={title.invoiceTitle}>
      {content}
      <Footer title={title} isFixed={isDealer} onChange={onChange} />
    </View>
  )
}

function Footer({ title, isFixed, onChange }: { title: InvoiceInfo; isFixed: boolean; onChange: () => Promise<unknown> }) {
  const { formatMessage } = useIntl()
  const isDefault = isFixed || !!title.isDefault
  const makeDefault = useAction(() => change({ send: () => setDefaultNotDealerInvoice(title.id), reread: onChange }))
  const remove = useAction(() =>
    change({
      ask: [
        formatMessage({ id: 'common.action.delete', defaultMessage: '删除' }),
        formatMessage({ id: 'common.action.areYouSureToDelete', defaultMessage: '确定删除吗？' }),
      ],
      send: () => deleteNotDealerInvoice(title),
      reread: onChange,
    }),
  )
  return (
    <View style={styles.footer}>
      <Sending visible={makeDefault.busy} hasSpinner />
      <Checkbox checked={isDefault} onChange={() => isDefault || makeDefault.run()} style={styles.default}>
        <Text style={texts.detail}>
          {isDefault
            ? formatMessage({ id: 'user.invoice.defaultInvoice', defaultMessage: '默认发票' })
            : formatMessage({ id: 'user.invoice.setDefaultInvoice', defaultMessage: '设为默认发票' })}
        </Text>
      </Checkbox>
      <Pressable style={styles.action} onPress={() => NavigationService.navigate('InvoiceCreate', { id: title.id })}>
        <Icon type="edit" size="xs" />
        <Text style={texts.detail}>{formatMessage({ id: 'order.invoice.edit', defaultMessage: '编辑' })}</Text>
      </Pressable>
      {!isDefault && (
        <Pressable style={styles.action} onPress={() => remove.run()}>
          <Icon type="delete" size="xs" />
          <Text style={texts.detail}>{formatMessage({ id: 'order.invoice.delete', defaultMessage: '删除' })}</Text>
        </Pressable>
      )}
    </View>
  )
}

const styles = createStyle({
  card: { marginTop: 8, paddingHorizontal: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  choice: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  content: { flexShrink: 1, gap: 4, paddingVertical: 12 },
  footer: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 16, borderTopWidth: 1, borderColor: '$lightGrayBorder' },
  default: { flex: 1 },
  action: { flexDirection: 'row', alignItems: 'center', gap: 4 },
})
