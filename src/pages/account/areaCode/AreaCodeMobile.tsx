import { useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { IndexList } from '@/kit/IndexList/IndexList'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { Answer } from '@/shared/page/Answer'
import { Icon } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { DEFAULT_AREA_CODE_MOBILE } from '@/vocabulary/phoneNumbers'
import { type AreaCode, chooseAreaCode, getAreaCode, getCountries } from './areaCodes'

/** Country code before a phone number, and the sheet to change it. */
export function AreaCodeMobile() {
  const { formatMessage } = useIntl()
  const [isOpen, setOpen] = useState(false)
  const chosen = useRecord({ getData: getAreaCode, isPublic: true })
  const { key, value } = chosen.data ?? DEFAULT_AREA_CODE_MOBILE
  const title = formatMessage({ id: 'user.updatePhone.selectCountryRegion', defaultMessage: '选择国家或地区' })

  const choose = async (code: AreaCode) => {
    await chooseAreaCode(code)
    setOpen(false)
    await chosen.refresh()
  }
  return (
    <>
      <Pressable label={`${title}，+${value}`} aria-expanded={isOpen} style={styles.button} onPress={() => setOpen(true)}>
        <Text style={styles.code}>+{value}</Text>
        <Icon type={isOpen ? 'up-fills' : 'down-fills'} size={14} color={themes.$colorBtnBorder} />
      </Pressable>
      <CommonModal
        visible={isOpen}
        title={title}
        useScrollView={false}
        style={styles.sheet}
        bodyStyle={styles.body}
        onClose={() => setOpen(false)}
      >
        <Countries chosen={key} onChoose={choose} />
      </CommonModal>
    </>
  )
}

function Countries({ chosen, onChoose }: { chosen: string; onChoose: (code: AreaCode) => void }) {
  const countries = useRecord({ getData: getCountries, isPublic: true })
  return (
    <Answer of={countries}>
      {sections => (
        <IndexList
          anchor
          highlight
          sections={sections}
          renderSectionHeader={() => null}
          renderItem={({ countryCode, countryName, phoneCode, letter }) => (
            <Pressable
              accessibilityRole="radio"
              aria-checked={countryCode === chosen}
              label={`${countryName}，+${phoneCode}`}
              pressedStyle={null}
              style={styles.row}
              onPress={() => onChoose({ key: countryCode, value: phoneCode })}
            >
              {countryCode === chosen ? (
                <Icon type="radio-selected" size={16} color={themes.$primaryColor} />
              ) : (
                <Icon type="circle" size={16} color="#CCC" />
              )}
              <View style={styles.letterBox}>{!!letter && <Text style={styles.letter}>{letter}</Text>}</View>
              <Text style={styles.name} numberOfLines={1}>
                {countryName}
              </Text>
              <Text style={styles.phoneCode}>+{phoneCode}</Text>
            </Pressable>
          )}
        />
      )}
    </Answer>
  )
}

const styles = createStyle({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    height: 24,
    paddingRight: 12,
    borderRightWidth: 1,
    borderColor: '$colorBtnBorder',
  },
  code: { fontSize: 16, lineHeight: 22, color: '$colorText' },
  sheet: { height: '80%' },
  body: { paddingLeft: 13, paddingRight: 0, paddingBottom: 0 },
  row: { flexDirection: 'row', alignItems: 'center', width: '90%', height: 40 },
  /** Fixed width, so that the names align with and without a letter. */
  letterBox: { width: 20, paddingLeft: 4 },
  letter: { ...texts.detail, color: '$colorTextPlaceholder' },
  name: { ...texts.body, flex: 1 },
  phoneCode: texts.detail,
})
