import { useState } from 'react'
import { useIntl } from '@/core/intl'
import { useUser } from '@/core/session'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { Icon } from '@/shared/pictures/Icon'
import { useAction } from '@/shared/reading/useAction'
import { useRecord } from '@/shared/reading/useRecord'
import { checkFavorite, createFavourite, removeFavourite } from '../service'

/** Adds the SKU to the buyer's favourites, or removes it. */
export function Favourite({ shopSkuId }: { shopSkuId?: number }) {
  const { formatMessage } = useIntl()
  const user = useUser()
  const known = useRecord({ getData: checkFavorite, args: shopSkuId, enabled: !!user && !!shopSkuId })
  const [changed, setChanged] = useState<{ shopSkuId?: number; isFavourite: boolean }>()
  const isFavourite = changed?.shopSkuId === shopSkuId ? !!changed?.isFavourite : !!known.data

  const toggle = useAction(async () => {
    const answer = await (isFavourite ? removeFavourite : createFavourite)(shopSkuId)
    if (!answer) return
    setChanged({ shopSkuId, isFavourite: !isFavourite })
    Toast.info(
      isFavourite
        ? formatMessage({ id: 'trade.itemDetail.cancelCollection', defaultMessage: '取消收藏' })
        : formatMessage({ id: 'trade.itemDetail.cancelSuccess', defaultMessage: '收藏成功' }),
    )
  })
  return (
    <Pressable aria-pressed={isFavourite} style={styles.button} onPress={() => toggle.run()}>
      <Icon
        type={isFavourite ? 'like-filling' : 'heart'}
        size={24}
        color={isFavourite ? themes.$primaryColor : themes.$colorTextNote}
      />
      <Text style={styles.text}>{formatMessage({ id: 'item.actionBar.fav', defaultMessage: '收藏' })}</Text>
    </Pressable>
  )
}

const styles = createStyle({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 10, lineHeight: 16, color: '$colorTextNote' },
})
