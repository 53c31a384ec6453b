import { type StyleProp, View, type ViewStyle } from 'react-native'
import { ExposeView } from '@/core/ExposeView'
import { useIntl } from '@/core/intl'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { ProductCard } from '@/shared/goods/ProductCard'
import { useRecord } from '@/shared/reading/useRecord'
import { getProductsByGroupId, getProductsByTarget } from './service'

const targets = {
  cart: { type: 'shopping_car', count: 12 },
  my: { type: 'my', count: 10 },
  payResult: { type: 'pay_result', count: 12 },
  cartSuccess: { type: 'ORDER', count: 12 },
  itemDetail: { type: 'ITEM_DETAIL', count: 12 },
  normal: { type: 'HOME', count: 12 },
}

type Props = {
  /** The page that contains the component; determines the recommendations. */
  pageType?: keyof typeof targets
  /** A curated group of recommendations, which replaces those for `pageType`. */
  recommendId?: number
  title?: string
  /** The component's id in analytics. */
  nativeID?: string
  wrapStyle?: StyleProp<ViewStyle>
}

/** "You may also like": recommended products in two columns. Renders nothing if there are none. */
export function RecommendItems({ pageType = 'normal', recommendId, title, nativeID, wrapStyle }: Props) {
  const { formatMessage } = useIntl()
  const { type, count } = targets[pageType]
  const { data: items = [] } = useRecord({
    getData: () => (recommendId ? getProductsByGroupId({ recommendId, itemSize: 10 }) : getProductsByTarget(type, count)),
  })
  if (!items?.length) return null

  const page = { Um_Key_launchPlanID: '', Um_Key_PageName: '' }
  return (
    <ExposeView isExpose nativeID={nativeID} exposeParams={{ Um_Event_Id: 'Um_Event_PageExposure', ...page }} style={wrapStyle}>
      <Text accessibilityRole="header" style={styles.title}>
        {title || formatMessage({ id: 'common.recommend.mayLike', defaultMessage: '猜你喜欢' })}
      </Text>
      <View style={styles.grid}>
        {items.map(item => (
          <ProductCard
            key={item.id}
            item={item}
            isExpose
            isIntelligent
            wrapperId={nativeID}
            exposeProps={{ Um_Event_Id: 'Um_Event_ItemView', ...page }}
          />
        ))}
      </View>
    </ExposeView>
  )
}

const styles = createStyle({
  title: { marginBottom: 12, fontSize: 14, lineHeight: 20, fontWeight: '600', textAlign: 'center', color: '$colorText' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8 },
})
