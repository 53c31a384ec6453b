import type { CellRendererProps } from 'react-native'
import { Room } from '@/kit/layers/Room'

export const ListCell = <Row,>({ cellKey: _, index: __, item: ___, ...props }: CellRendererProps<Row>) => <Room {...props} />
