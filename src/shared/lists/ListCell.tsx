import type { CellRendererProps } from 'react-native'
import { PlaceholderWhenFar } from '@/kit/layers/PlaceholderWhenFar'

export const ListCell = <Row,>({ cellKey: _, index: __, item: ___, ...props }: CellRendererProps<Row>) => (
  <PlaceholderWhenFar {...props} />
)
