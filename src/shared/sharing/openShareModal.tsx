import { Modal } from '@/kit/Modal'
import { createStyle } from '@/kit/style'
import { ShareModal } from './ShareModal'
import type { Shared } from './shared'

/** What the apps show; `onGone` runs however it was closed. */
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
