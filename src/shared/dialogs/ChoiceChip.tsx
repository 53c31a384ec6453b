import { Pressable, type PressableProps } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { ProductImage } from '@/shared/pictures/ProductImage'

type Props = Omit<PressableProps, 'style' | 'children'> & {
  text?: string
  image?: string
  isChosen: boolean
  /** Not available with the other selected values. */
  isImpossible?: boolean
}

/** An attribute value of a product. */
export const ChoiceChip = ({ text, image, isChosen, isImpossible, ...props }: Props) => (
  <Pressable {...props} style={[styles.chip, isChosen && styles.chosen, isImpossible && styles.impossible]}>
    {!!image && <ProductImage src={image} size={18} />}
    <Text numberOfLines={1} style={[styles.text, isChosen && styles.chosenText, isImpossible && styles.impossibleText]}>
      {text}
    </Text>
  </Pressable>
)

const styles = createStyle({
  chip: {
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
