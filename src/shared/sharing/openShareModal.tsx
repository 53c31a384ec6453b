import { Modal } from '@/kit/Modal'
import { createStyle } from '@/kit/style'
import { ShareModal } from './ShareModal'
import type { Shared } from './shared'

/** Opens the share sheet of the apps. `onGone` runs whenever it closes. */
export const openShareModal = (shared: Shared, onGone = () => {}) =>
  Modal.open({
    label: '分享',
    maskClosable: true,
    maskStyle: styles.place,
    openStyle: styles.sheet,
    render: close => <ShareModal shared={shared} close={close} onGone={onGone} />,
  })

const styles = createStyle({
  place: { justifyContent: 'flex-end' },
  sheet: { alignSelf: 'stretch', paddingHorizontal: 12 },
})
