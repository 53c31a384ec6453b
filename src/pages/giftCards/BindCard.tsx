import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { change } from '@/shared/cards/ActionRow'
import { ExchangeInput } from '@/shared/goods/ExchangeInput'
import { useAction } from '@/shared/reading/useAction'

/** Binds a gift card to the buyer's account. This cannot be undone. */
export function BindCard({ onBound }: { onBound: () => Promise<unknown> }) {
  const { formatMessage } = useIntl()
  const bind = useAction((send: () => Promise<unknown>) =>
    change({
      ask: formatMessage({
        id: 'member.shoppingCard.ifBindGiftCard',
        defaultMessage: '是否将当前礼品卡绑定到本账户，绑定到本账户将不能更改！只能使用本账户消费',
      }),
      send,
      done: formatMessage({
        id: 'member.shoppingCard.bindSuccessfully',
        defaultMessage: '绑定成功！礼品卡已发放到您的账户中',
      }),
      reread: onBound,
    }),
  )
  return (
    <View style={styles.bar}>
      <ExchangeInput type="card" onExchange={bind.run} />
    </View>
  )
}

const styles = createStyle({ bar: { paddingHorizontal: 12, backgroundColor: '$white' } })
