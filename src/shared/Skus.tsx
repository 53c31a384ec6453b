import { View } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { ProductImage } from '@/vocabulary/ProductImage'
import { canChoose, choose, type SkuAttribute, type SkuAttributeGroup, type SkuChoice } from '@/vocabulary/skuMatrix'

type Props = {
  skuAttributes: SkuAttributeGroup<SkuAttribute & { image?: string; showImage?: boolean }>[]
  /** Those that can be had. */
  skus: { attributes?: SkuAttribute[] }[]
  choice: SkuChoice
  onChange: (choice: SkuChoice) => void
  /** A press on a value that does not fit the others begins a new choice with it; otherwise such a value is locked. */
  canBeginAnew?: boolean
}

/** The values of a product's attributes to choose a SKU by. */
export function Skus({ skuAttributes, skus, choice, onChange, canBeginAnew = false }: Props) {
  return skuAttributes.map(({ attrKey, attributes }) => (
    <View key={attrKey} role="radiogroup" aria-label={attrKey} style={styles.group}>
      <Text style={styles.title}>{attrKey}</Text>
      <View style={styles.values}>
        {attributes.map(value => {
          const isChosen = choice[attrKey] === value.attrVal
          const isPossible = canChoose(skus, choice, value)
          return (
            <Pressable
              key={value.attrVal}
              role="radio"
              aria-checked={isChosen}
              disabled={!isPossible && !canBeginAnew}
              style={[styles.value, isChosen && styles.chosen, !isPossible && styles.impossible]}
              onPress={() => onChange(choose(skus, choice, value))}
            >
              {value.showImage && !!value.image && <ProductImage src={value.image} size={18} />}
              <Text numberOfLines={1} style={[styles.text, isChosen && styles.chosenText, !isPossible && styles.impossibleText]}>
                {value.attrVal}
              </Text>
            </Pressable>
          )
        })}
      </View>
    </View>
  ))
}

const styles = createStyle({
  group: { marginTop: 16, gap: 12 },
  title: { fontSize: 14, lineHeight: 20, fontWeight: '500', color: '$colorText' },
  values: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  value: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    maxWidth: '100%',
    height: 36,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: '$lightGrayBackground',
    borderRadius: '$radius_sm',
    backgroundColor: '$lightGrayBackground',
  },
  chosen: { borderColor: '$primaryColor', backgroundColor: '$badgeBackgroundLighter' },
  impossible: { borderStyle: 'dashed', borderColor: '$colorTextDisabled', backgroundColor: '$white' },
  text: { flexShrink: 1, fontSize: 13, lineHeight: 18, color: '$colorText' },
  chosenText: { color: '$primaryColor' },
  impossibleText: { color: '$tagInvalidBorder' },
})
