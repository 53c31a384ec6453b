import { NavigationService } from '@/core/navigation'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import type { ContentEntry } from './service'

export const ContentRow = ({ entry: { id, title, type = 'text' } }: { entry: ContentEntry }) => (
  <TitleRow title={title} onPress={() => NavigationService.navigate('Content', { id, articleId: id, buttons: false, type })} />
)

export const TitleRow = ({ title, onPress }: { title?: string; onPress: () => void }) => (
  <Pressable accessibilityRole="link" style={styles.row} onPress={() => onPress()}>
    <Text numberOfLines={2} style={texts.body}>
      {title || '-'}
    </Text>
  </Pressable>
)

const styles = createStyle({
  row: {
    minHeight: 48,
    justifyContent: 'center',
    marginTop: 8,
    marginHorizontal: 12,
    padding: 12,
    borderRadius: '$radius_common',
    backgroundColor: '$white',
  },
})
