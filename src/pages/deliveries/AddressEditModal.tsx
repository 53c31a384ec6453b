import { useState } from 'react'
import { TextArea } from '@/kit/Input/TextArea'
import { createStyle } from '@/kit/style'
import { CommonModal } from '@/shared/dialogs/CommonModal'

type Props = { address?: string; onChange: (address: string) => void; onClose: () => void }

/** Where exactly the goods go. */
export function AddressEditModal({ address = '', onChange, onClose }: Props) {
  const [text, setText] = useState(address)
  const save = () => {
    onChange(text.trim())
    onClose()
  }
  return (
    <CommonModal title="修改详细地址" visible onClose={onClose} footerProps={{ btnText: '保存', onPress: save }}>
      <TextArea
        autoFocus
        rows={3}
        count={200}
        accessibilityLabel="收货详细地址"
        placeholder="请输入收货详细地址"
        value={text}
        onChange={setText}
        style={styles.area}
        inputStyle={styles.address}
      />
    </CommonModal>
  )
}

const styles = createStyle({
  area: { borderRadius: '$radius_common', backgroundColor: '$colorBackground' },
  address: { backgroundColor: 'transparent' },
})
