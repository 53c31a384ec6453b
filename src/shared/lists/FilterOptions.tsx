import { useState } from 'react'
import { View } from 'react-native'
import { useTranslate } from '@/core/intl'
import { Chips } from '@/kit/Chips'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Icon } from '@/shared/pictures/Icon'
import { chips } from './FilterControl'
import type { FilterField } from './filterFields'

type Props = {
  field: Extract<FilterField, { kind: 'several' }>
  value: unknown
  onChange: (chosen: string[]) => void
}

/** A multiple-choice field with its selected options above. */
export function FilterOptions({ field, value, onChange }: Props) {
  const translate = useTranslate()
  const [isOpen, setOpen] = useState(false)
  const chosen = Array.isArray(value) ? value.map(String) : []
  const { options, most } = field
  const label = translate(field.label)
  return (
    <>
      <View style={styles.head}>
        <Text numberOfLines={1} style={texts.strong}>
          {label}
        </Text>
        <Text numberOfLines={1} style={styles.chosen}>
          {options
            .filter(option => chosen.includes(option.value))
            .map(option => option.label)
            .join('、')}
        </Text>
        {options.length > FOLDED && (
          <Pressable
            label={`${isOpen ? '收起' : '展开'}${label}`}
            aria-expanded={isOpen}
            style={styles.fold}
            onPress={() => setOpen(!isOpen)}
          >
            <Icon type={isOpen ? 'up' : 'down'} size={14} color={themes.$colorIconAssist} />
          </Pressable>
        )}
      </View>
      <View style={styles.options}>
        {options.slice(0, isOpen ? undefined : FOLDED).map(option => (
          <Chips
            key={option.value}
            selected={chosen.includes(option.value)}
            styles={chips}
            style={styles.option}
            onChange={isChosen =>
              onChange(isChosen ? [...(most === 1 ? [] : chosen), option.value] : chosen.filter(other => other !== option.value))
            }
          >
            {option.label}
          </Chips>
        ))}
      </View>
    </>
  )
}

const FOLDED = 6

const styles = createStyle({
  head: { height: 32, flexDirection: 'row', alignItems: 'center', gap: 8 },
  chosen: { ...texts.detail, flex: 1, textAlign: 'right', color: '$primaryColor' },
  fold: { width: 32, height: 32, marginRight: -8, alignItems: 'center', justifyContent: 'center' },
  options: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  // Fits six characters on the narrowest phones.
  option: { width: '31%', minWidth: 0, flexGrow: 0, paddingHorizontal: 2 },
})
