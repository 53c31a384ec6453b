import { useEffect } from 'react'
import { View } from 'react-native'
import { useEnv } from '@/core/environment'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { useUser } from '@/core/session'
import { injectWechatShareWithCustom } from '@/core/wechatShare'
import { Button } from '@/kit/Button'
import { SwipeAction } from '@/kit/SwipeAction'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { AffiliateItem } from '@/shared/affiliates/AffiliateItem'
import { getDistributor } from '@/shared/affiliates/distributor'
import { change } from '@/shared/cards/ActionRow'
import { UserAvatar } from '@/shared/cards/UserAvatar'
import { PagedList } from '@/shared/lists/PagedList'
import { Notice } from '@/shared/page/Notice'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { useRecord } from '@/shared/reading/useRecord'
import type { Shared } from '@/shared/sharing/shared'
import { useShare } from '@/shared/sharing/useShare'
import { cdnPath, formatImgOssPath } from '@/vocabulary/pictures'
import { affiliateShopLink } from '@/vocabulary/shareLinks'
import { getVirtualShop, removeFromShop } from './service'
import { useAnswers } from './useAnswers'

const t = messagesUnder('distribution.shop')

/** Items recommended by an affiliate, with one view for the affiliate and one for everyone else. */
export default function VirtualShop() {
  const { shopId } = useParams('DistributionShop')
  return <Shop key={shopId} id={Number(shopId) || 0} />
}

function Shop({ id }: { id: number }) {
  const { formatMessage } = useIntl()
  const env = useEnv()
  const share = useShare()
  const viewer = useRecord({ getData: getDistributor, enabled: !!useUser() })
  const isOwn = !!id && viewer.data?.virtualShopId === id
  const [read, answerTo] = useAnswers(getVirtualShop)
  const shop = answerTo({ id })
  const { shopName, logo, desc = '', distributor } = shop ?? {}

  const shared: Shared = {
    kind: 'shop',
    title: shopName || formatMessage(t('emptyTitle', '暂未设置')),
    text: desc,
    desc,
    image: logo || `${env.url}/share.png`,
    url: affiliateShopLink(env.url, id),
  }
  const imgUrl = cdnPath({ src: formatImgOssPath(shared.image), width: 20, mode: 'pad', color: 'FFFFFF' })
  useEffect(() => {
    injectWechatShareWithCustom({ title: shared.title, desc, imgUrl })
  }, [shared.title, desc, imgUrl])

  const emptyLabel = formatMessage(t('empty', '店铺暂无商品'))
  return (
    <PageWrapper title={formatMessage(isOwn ? t('myShop', '我的店铺') : t('title', '店铺'))}>
      {!id ? (
        <Notice text={emptyLabel} />
      ) : (
        <PagedList
          getData={read}
          query={{ id }}
          keyOf={({ item }) => item.id ?? 0}
          hasPictures
          header={
            shop && (
              <View style={styles.head}>
                <UserAvatar src={logo} size={40} borderRadius={8} />
                <View style={styles.names}>
                  <Text numberOfLines={1} style={texts.strong}>
                    {shopName}
                  </Text>
                  {!!desc && (
                    <Text numberOfLines={2} style={texts.detail}>
                      {desc}
                    </Text>
                  )}
                </View>
                {isOwn && (
                  <Button type="primary" rank="card" onPress={() => share(shared)}>
                    {formatMessage(t('shareButton', '分享赚收益'))}
                  </Button>
                )}
              </View>
            )
          }
          renderItem={(offer, { refresh }) => (
            <SwipeAction
              autoClose
              disabled={!isOwn}
              style={styles.row}
              right={[
                {
                  text: formatMessage(t('delete', '删除')),
                  style: styles.remove,
                  textStyle: styles.removeText,
                  onPress: () =>
                    void change({
                      ask: ['提示', formatMessage(t('removeItemConfirm', '确认删除该商品？'))],
                      send: () => removeFromShop(offer.item.id, id),
                      reread: refresh,
                    }).catch(() => {}),
                },
              ]}
            >
              <AffiliateItem offer={offer} distributorId={distributor?.id} actions={isOwn ? ['share'] : []} />
            </SwipeAction>
          )}
          emptyLabel={emptyLabel}
          emptyAction={isOwn ? { label: '去选品', press: () => NavigationService.navigate('DistributionSearch') } : undefined}
        />
      )}
    </PageWrapper>
  )
}

const styles = createStyle({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 8,
    padding: 12,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
  names: { flex: 1 },
  row: { marginTop: 8, borderRadius: 8, overflow: 'hidden' },
  remove: { width: 72, backgroundColor: '$primaryColor' },
  removeText: { color: '$white' },
})
