import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Pressable, type PressableProps } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Tag } from '@/kit/Tag'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { type Action, ActionRow } from '@/shared/cards/ActionRow'
import { ProductImage } from '@/shared/pictures/ProductImage'
import { FormatFee } from '@/shared/prices/FormatFee'
import type { Money } from '@/vocabulary/formatPrice'

type Props = {
  image?: string
  name?: string
  /** The chosen variant: `attributesText(sku.attributes)`. */
  variant?: string
  /** The size of the picture. 48 also makes the texts smaller, for secondary goods such as gifts. */
  size?: 88 | 72 | 48
  /** A label on the picture, such as "赠品". */
  mark?: string
  markColor?: string
  /** Tags below the name. */
  tags?: readonly (string | false | undefined)[]
  /** Shown on the right. `{}`: the price is unknown. Omitted: the row has no price. */
  price?: Money
  decimals?: number
  /** Shown below the price, for example the quantity. */
  figures?: readonly (string | false | undefined)[]
  /** No longer available. */
  isOver?: boolean
  onPress?: () => void
  /** Shown next to the picture, below the texts. */
  children?: ReactNode
  /** Inputs below the texts. Pressing them does not open the goods. */
  controls?: ReactNode
  actions?: readonly Action[]
}

/** A row with the picture, name, price and quantity of goods, used in carts, orders, after-sales and reviews. */
export function GoodsRow({ controls, actions = [], ...goods }: Props) {
  const { name, mark, onPress } = goods
  return (
    <View>
      {controls ? (
        <View style={styles.row}>
          <Opener label={[name, mark].filter(Boolean).join('，')} onPress={onPress}>
            <Picture {...goods} />
          </Opener>
          <View style={styles.beside}>
            <Opener onPress={onPress}>
              <Texts {...goods} />
            </Opener>
            {controls}
          </View>
        </View>
      ) : (
        <Opener style={styles.row} onPress={onPress}>
          <Picture {...goods} />
          <View style={styles.beside}>
            <Texts {...goods} />
          </View>
        </Opener>
      )}
      <ActionRow rank="line" actions={actions} />
    </View>
  )
}

const Opener = ({
  onPress,
  ...props
}: Pick<PressableProps, 'label' | 'style'> & { onPress?: () => void; children: ReactNode }) =>
  onPress ? (
    <Pressable accessibilityRole="link" onPress={() => onPress()} {...props} />
  ) : (
    <View style={props.style}>{props.children}</View>
  )

const Picture = ({ image, size = 88, mark, markColor }: Props) => (
  <ProductImage src={image} size={size} showTag={!!mark} tagName={mark} tagColor={markColor} style={styles.picture} />
)

function Texts({ name, variant, size, tags = [], price, decimals, figures = [], isOver, children }: Props) {
  const isSmall = size === 48
  const facts = tags.filter(tag => typeof tag === 'string')
  return (
    <>
      <View style={styles.row}>
        <View style={styles.beside}>
          <Text numberOfLines={2} style={[isSmall ? styles.smallName : styles.name, isOver && styles.over]}>
            {name}
          </Text>
          {facts.length > 0 && (
            <View style={styles.tags}>
              {facts.map(tag => (
                <Tag key={tag}>{tag}</Tag>
              ))}
            </View>
          )}
          {!!variant && (
            <Text numberOfLines={2} style={styles.detail}>
              {variant}
            </Text>
          )}
        </View>
        {(price || figures.length > 0) && (
          <View style={styles.amounts}>
            {price && (
              <FormatFee fee={price.value} precision={decimals} size={14} color={themes.$colorText} style={styles.price} />
            )}
            {figures.filter(Boolean).map((figure, index) => (
              <Text key={index} style={styles.detail}>
                {figure}
              </Text>
            ))}
          </View>
        )}
      </View>
      {children}
    </>
  )
}

const styles = createStyle({
  row: { flexDirection: 'row', gap: 8 },
  beside: { flex: 1, gap: 4 },
  picture: { borderRadius: '$radius_sm' },
  name: texts.body,
  smallName: { ...texts.detail, color: '$colorText' },
  over: { color: '$colorTextAssist' },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  detail: texts.detail,
  amounts: { alignItems: 'flex-end' },
  /** The total below the rows stands out instead. */
  price: { lineHeight: 20, fontWeight: '400' },
})
