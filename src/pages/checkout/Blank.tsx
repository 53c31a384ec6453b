import emptyItem from '@/../assets/empty-item.png'
import { Button } from '@/kit/Button'
import { Empty } from '@/shared/page/Empty'

type Props = { text: string; action: string; onPress: () => void }

/** In place of a page's content: why there is none, and what to do about it. */
export const Blank = ({ text, action, onPress }: Props) => (
  <Empty
    imgOpt={{ img: emptyItem, width: 160, height: 160 }}
    emptyLabel={text}
    textStyle={{ marginTop: 8, marginBottom: 16 }}
    render={() => (
      <Button type="primary" capsule size="large" style={{ minWidth: 128 }} onPress={onPress}>
        {action}
      </Button>
    )}
  />
)
