import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Button } from '@/kit/Button'
import { Checkbox } from '@/kit/Checkbox'
import { createStyle } from '@/kit/style'
import { FooterBackground } from '@/shared/page/FooterBackground'

type Props = {
  /** Whether all rows are selected. */
  checked?: boolean
  /** Number of selected rows. */
  dataLength?: number
  handleCheckAll?: (isAll: boolean) => void
  handleDeleteChecked?: () => void
}

/** Bar below a list to select all rows and to delete the selected ones. */
export function SelectFooter({ checked = false, dataLength = 0, handleCheckAll, handleDeleteChecked }: Props) {
  const { formatMessage } = useIntl()
  return (
    <View style={styles.bar}>
      <FooterBackground />
      <Checkbox checked={checked} onChange={isAll => handleCheckAll?.(isAll)}>
        {formatMessage({ id: 'common.selectFooter.selectAll', defaultMessage: '全选' })}
      </Checkbox>
      <Button type="primary" rank="card" disabled={dataLength <= 0} onPress={() => handleDeleteChecked?.()}>
        {formatMessage({ id: 'common.selectFooter.delete', defaultMessage: '删除({dataLength})' }, { dataLength })}
      </Button>
    </View>
  )
}

const styles = createStyle({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderTopWidth: 1,
    borderColor: '$lightGrayBorder',
    backgroundColor: '$white',
  },
})
