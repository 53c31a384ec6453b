import emptyPicture from '@/../assets/empty-item.png'
import { useIntl } from '@/core/intl'
import { Button } from '@/kit/Button'
import type { ImageProps } from '@/kit/imageProps'
import { Empty } from './Empty'

type Props = {
  text?: string
  image?: ImageProps['source']
  /** A button below the text. */
  action?: { label: string; press: () => void }
}

/** The empty state of a page or a sheet. */
export const Notice = ({ text, image = emptyPicture, action }: Props) => (
  <Empty
    imgOpt={{ img: image, width: 160, height: 160 }}
    emptyLabel={text}
    render={
      action &&
      (() => (
        <Button type="primary" rank="card" style={{ marginTop: 16 }} onPress={() => action.press()}>
          {action.label}
        </Button>
      ))
    }
  />
)

/** The failed state of a page or a sheet, with a retry button. */
export function Failed({ text, onRetry }: { text?: string; onRetry: () => unknown }) {
  const { formatMessage } = useIntl()
  return (
    <Notice
      text={text ?? formatMessage({ id: 'common.busy.failed', defaultMessage: '页面加载失败，请稍后重试' })}
      action={{
        label: formatMessage({ id: 'common.busy.retry', defaultMessage: '重新加载' }),
        press: () => void onRetry(),
      }}
    />
  )
}
