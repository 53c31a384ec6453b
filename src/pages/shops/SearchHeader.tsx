import { useState } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import type { Id } from '@/core/pages'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { useInsets } from '@/kit/useInsets'
import { ViewMoreModal } from '@/shared/page/ViewMoreModal'
import { Icon } from '@/shared/pictures/Icon'

/** Header of the shop pages: search within the shop, and navigation. */
export function SearchHeader({ keyword, shopId }: { keyword?: string; shopId?: Id }) {
  const { formatMessage } = useIntl()
  const { top } = useInsets()
  const [isMoreOpen, setMoreOpen] = useState(false)
  return (
    <View style={[styles.header, { paddingTop: top }]}>
      <Pressable
        label={formatMessage({ id: 'common.header.back', defaultMessage: '返回' })}
        style={styles.button}
        onPress={() => NavigationService.pop()}
      >
        <Icon type="left" size={24} color={themes.$colorIconBase} />
      </Pressable>
      <Pressable
        accessibilityRole="search"
        style={styles.search}
        onPress={() => NavigationService.navigate('SearchPop', { keyword, shopId })}
      >
        <Icon type="search" size={18} color={themes.$searchBarIconColor} />
        <Text numberOfLines={1} style={styles.text}>
          {keyword || '请输入关键字'}
        </Text>
      </Pressable>
      <Pressable
        label={formatMessage({ id: 'common.viewMoreModal.viewMore', defaultMessage: '更多' })}
        style={styles.button}
        onPress={() => setMoreOpen(true)}
      >
        <Icon type="more" size={24} color={themes.$colorIconBase} />
      </Pressable>
      <ViewMoreModal visible={isMoreOpen} btns={['home', 'cart', 'collect']} onClose={() => setMoreOpen(false)} />
    </View>
  )
}

const styles = createStyle({
  header: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4, backgroundColor: '$colorBackground' },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  search: {
    flex: 1,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: '#cccccc',
    borderRadius: 16,
    backgroundColor: '$white',
  },
  text: { flex: 1, fontSize: 14, lineHeight: 30, color: '$colorTextPlaceholder' },
})
