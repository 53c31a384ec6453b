import { useState } from 'react'
import { View } from 'react-native'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { Pressable } from '@/kit/Pressable'
import { Radio } from '@/kit/Radio/Radio'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { InvoiceInfo } from '@/pages/invoices/service'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { Answer } from '@/shared/page/Answer'
import { Icon } from '@/shared/pictures/Icon'
import { INVOICE_TYPES_MAP } from '@/vocabulary/invoices'
import { orderStyles } from '../orderStyles'
import type { useOrderForm } from './useOrderForm'

type Props = { titles: ReturnType<typeof useOrderForm>['titles']; value?: InvoiceInfo; onChange: (id: number) => void }

export function InvoiceSelect({ titles, value, onChange }: Props) {
  const [isOpen, setOpen] = useState(false)
  const leaveFor = (page: 'InvoiceList' | 'InvoiceCreate') => {
    setOpen(false)
    NavigationService.navigate(page)
  }
  return (
    <>
      <Pressable style={orderStyles.row} onPress={() => setOpen(true)}>
        <Text style={orderStyles.label}>
          开票信息<Text style={styles.star}>*</Text>
        </Text>
        <Text numberOfLines={1} style={[orderStyles.value, !value && styles.hint]}>
          {value?.invoiceTitle ?? '请选择'}
        </Text>
        <Icon type="right" size="xxs" style={styles.arrow} />
      </Pressable>
      <CommonModal
        visible={isOpen}
        title="选择开票信息"
        onClose={() => setOpen(false)}
        footerProps={{
          renderFooter: () => (
            <View style={styles.footer}>
              <Button rank="page" style={styles.button} onPress={() => leaveFor('InvoiceList')}>
                发票管理
              </Button>
              <Button type="primary" rank="page" style={styles.button} onPress={() => leaveFor('InvoiceCreate')}>
                添加新发票
              </Button>
            </View>
          ),
        }}
      >
        <Answer of={titles} emptyLabel="暂无开票信息，请先添加">
          {options => (
            <View accessibilityRole="radiogroup" aria-label="选择开票信息">
              {options.map(({ id, invoiceTitle, invoiceKindDict = '' }) => (
                <Radio
                  key={id}
                  position="left"
                  checked={id === value?.id}
                  style={styles.option}
                  onChange={() => {
                    onChange(id)
                    setOpen(false)
                  }}
                >
                  <View style={styles.texts}>
                    <Text style={styles.title}>{invoiceTitle}</Text>
                    <Text style={styles.kind}>{INVOICE_TYPES_MAP[invoiceKindDict]?.label}</Text>
                  </View>
                </Radio>
              ))}
            </View>
          )}
        </Answer>
      </CommonModal>
    </>
  )
}

const styles = createStyle({
  star: { color: '$primaryColor' },
  hint: { color: '#bbb' },
  arrow: { marginLeft: -8 },
  option: { flex: 1, minHeight: 60, marginHorizontal: 0, borderBottomWidth: 1, borderColor: '$lightGrayBorder' },
  texts: { flex: 1 },
  title: texts.body,
  kind: texts.note,
  footer: { flexDirection: 'row', justifyContent: 'space-between', padding: 12 },
  button: { width: '48%' },
})
