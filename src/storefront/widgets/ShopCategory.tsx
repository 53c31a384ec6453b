import { ScrollView, View } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { flow, listOf } from '@/core/operations'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Answer } from '@/shared/page/Answer'
import { Notice } from '@/shared/page/Notice'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import type { WidgetProps } from '../designTypes'

type ShopCategoryNode = { id: number; name: string; children?: ShopCategoryNode[] }

const getShopCategory = (shop: { shopId: number }) =>
  flow<ShopCategoryNode[]>('b2b_item_QueryShopFrontCategoryTreeFlow', shop).then(listOf)

/** The categories of a shop on three levels, with links to its products. */
export default function ShopCategory({ shopInfo }: WidgetProps) {
  const shopId = shopInfo?.id
  const tree = useRecord({ getData: getShopCategory, args: { shopId: shopId ?? 0 }, enabled: !!shopId })
  if (!shopId) return <Notice text="暂无数据" />
  const open = (frontCategoryId: number) => () =>
    NavigationService.replace('ShopHome', { shopId, frontCategoryId, selectKey: 'item' })
  return (
    <View style={styles.page}>
      <Answer of={tree} emptyLabel="暂无数据">
        {categories => (
          <ScrollView contentContainerStyle={styles.list}>
            {categories.map(({ id, name, children = [] }) => (
              <View key={id} style={styles.card}>
                <Row name={name} style={texts.strong} onPress={open(id)} />
                {children.length > 0 && (
                  <View style={styles.inner}>
                    {children.map(child => (
                      <View key={child.id}>
                        <Row name={child.name} style={texts.body} onPress={open(child.id)} />
                        <View style={styles.chips}>
                          {child.children?.map(({ id, name }) => (
                            <Pressable key={id} accessibilityRole="link" style={styles.chip} onPress={open(id)}>
                              <Text numberOfLines={1} style={texts.body}>
                                {name}
                              </Text>
                            </Pressable>
                          ))}
                        </View>
                      </View>
                    ))}
                  </View>
                )}
              </View>
            ))}
          </ScrollView>
        )}
      </Answer>
    </View>
  )
}

const Row = ({ name, style, onPress }: { name: string; style: object; onPress: () => void }) => (
  <Pressable accessibilityRole="link" style={styles.row} onPress={onPress}>
    <Text numberOfLines={1} style={[style, styles.name]}>
      {name}
    </Text>
    <Icon type="right" size="xxs" />
  </Pressable>
)

const styles = createStyle({
  page: { flex: 1 },
  list: { paddingTop: 8, paddingHorizontal: 12 },
  card: { marginBottom: 8, borderRadius: '$radius_common', backgroundColor: '$white' },
  row: { height: 44, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12 },
  name: { flex: 1 },
  inner: {
    marginHorizontal: 12,
    marginBottom: 12,
    paddingBottom: 12,
    borderRadius: '$radius_common',
    backgroundColor: '$colorBackground',
  },
  chips: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8, paddingHorizontal: 12 },
  chip: {
    width: '49%',
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderRadius: '$radius_sm',
    backgroundColor: '$badgeBackgroundLighter',
  },
})
