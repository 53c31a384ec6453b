import { View } from 'react-native'
import { defineMessage, type MessageDescriptor, useIntl } from '@/core/intl'
import { Checkbox } from '@/kit/Checkbox'
import { CAMPAIGN_SUB_TYPE } from '@/vocabulary/campaigns'
import { orderStyles } from '../orderStyles'

type Props = { kinds: string[]; checked: boolean; onChange: (checked: boolean) => void }

/** Goods of some campaigns are only sold to those who agree to its rules. */
export function Agreement({ kinds, checked, onChange }: Props) {
  const { formatMessage } = useIntl()
  const names = kinds.flatMap(kind => rules[kind] ?? []).map(rule => `《${formatMessage(rule)}》`)
  return (
    <View style={[orderStyles.section, orderStyles.row]}>
      <Checkbox checked={checked} onChange={onChange}>
        {formatMessage({ id: 'trade.preorder.table.agreeProtocol', defaultMessage: '我已阅读并同意' }) + names.join('')}
      </Checkbox>
    </View>
  )
}

const rules: Record<string, MessageDescriptor> = {
  [CAMPAIGN_SUB_TYPE.straightDown]: defineMessage({ id: 'trade.preorder.table.straightRule', defaultMessage: '直降规则' }),
  [CAMPAIGN_SUB_TYPE.presale]: defineMessage({ id: 'trade.preorder.table.presaleRule', defaultMessage: '预售规则' }),
  [CAMPAIGN_SUB_TYPE.seckill]: defineMessage({ id: 'trade.preorder.table.flashSaleRule', defaultMessage: '秒杀规则' }),
  [CAMPAIGN_SUB_TYPE.groupPurchasing]: defineMessage({ id: 'trade.preorder.table.groupRule', defaultMessage: '拼团规则' }),
}
