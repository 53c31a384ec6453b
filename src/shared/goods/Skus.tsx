import { View } from 'react-native'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { ChoiceChip } from '@/shared/dialogs/ChoiceChip'
import { canChoose, choose, type SkuAttribute, type SkuAttributeGroup, type SkuChoice } from '@/vocabulary/skuMatrix'

type Props = {
  skuAttributes: SkuAttributeGroup<SkuAttribute & { image?: string; showImage?: boolean }>[]
  /** The SKUs that can be ordered. */
  skus: { attributes?: SkuAttribute[] }[]
  choice: SkuChoice
  onChange: (choice: SkuChoice) => void
  /** Pressing a value that does not match the others starts a new choice. Without this, such values are disabled. */
  canRestart?: boolean
}

/** The attribute values for choosing a SKU. */
export function Skus({ skuAttributes, skus, choice, onChange, canRestart = false }: Props) {
  return skuAttributes.map(({ attrKey, attributes }) => (
    <View key={attrKey} role="radiogroup" aria-label={attrKey} style={styles.group}>
      <Text style={styles.title}>{attrKey}</Text>
      <View style={styles.values}>
        {attributes?.map(value => {
          const isChosen = choice[attrKey] === value.attrVal
          const isPossible = canChoose(skus, choice, value)
          return (
            <ChoiceChip
              key={value.attrVal}
              role="radio"
              aria-checked={isChosen}
              disabled={!isPossible && !canRestart}
              text={value.attrVal}
              image={value.showImage ? value.image : undefined}
              isChosen={isChosen}
              isImpossible={!isPossible}
              onPress={() => onChange(choose(skus, choice, value))}
            />
          )
        })}
      </View>
    </View>
  ))
}

const styles = createStyle({
  group: { marginTop: 16, gap: 12 },
  title: texts.strong,
  values: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
})
