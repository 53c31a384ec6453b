import { useState } from 'react'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { TextBox } from '@/shared/dialogs/TextBox'

type Props = { address?: string; onChange: (address: string) => void; onClose: () => void }

/** Edits the street and house number of the delivery address. */
export function AddressEditModal({ address = '', onChange, onClose }: Props) {
  const [text, setText] = useState(address)
  const save = () => {
    onChange(text.trim())
    onClose()
  }
  return (
    <CommonModal title="修改详细地址" visible onClose={onClose} footerProps={{ btnText: '保存', onPress: save }}>
      <TextBox
        autoFocus
        count={200}
        accessibilityLabel="收货详细地址"
        placeholder="请输入收货详细地址"
        value={text}
        onChange={setText}
      />
    </CommonModal>
  )
}
