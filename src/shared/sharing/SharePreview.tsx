import { useRef } from 'react'
import { type ScrollView, View } from 'react-native'
import { HorizontalScrollView } from '@/kit/HorizontalScrollView'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { useWidth } from '@/kit/useWidth'
import { Icon } from '@/shared/pictures/Icon'
import { ProductImage } from '@/shared/pictures/ProductImage'
import type { Shared, ShareMode } from './shared'

type Props = { shared: Shared; mode: ShareMode; onChange: (mode: ShareMode) => void; onSave: () => void }

/** A preview of the shared content. Affiliates choose between a poster and a link by scrolling. */
export function SharePreview({ shared, mode, onChange, onSave }: Props) {
  const strip = useRef<ScrollView>(null)
  const [width, measure] = useWidth()
  const choose = (next: ShareMode) => {
    strip.current?.scrollTo({ x: next === 'poster' ? 0 : CARD_WIDTH + 8 })
    onChange(next)
  }
  if (shared.kind === 'origin') {
    return (
      <View style={styles.single}>
        <Poster shared={shared} onSave={onSave} />
        <Text style={styles.hint}>点击下载图片到本地进行分享</Text>
      </View>
    )
  }
  const beside = Math.max((width - CARD_WIDTH) / 2, 0)
  return (
    <View style={styles.block} onLayout={measure}>
      <Text accessibilityRole="header" style={styles.title}>
        {shared.kind === 'person' ? '请选择邀请方式' : '请选择分享方式'}
      </Text>
      <HorizontalScrollView
        ref={strip}
        contentContainerStyle={{ gap: 8, paddingHorizontal: beside }}
        onScrollEndDrag={({ nativeEvent }) =>
          choose(nativeEvent.contentOffset.x >= (mode === 'poster' ? 50 : 175) ? 'link' : 'poster')
        }
      >
        <Pressable label="海报分享" aria-pressed={mode === 'poster'} style={styles.card} onPress={() => choose('poster')}>
          <Poster shared={shared} onSave={onSave} />
        </Pressable>
        <Pressable label="图文分享" aria-pressed={mode === 'link'} style={styles.card} onPress={() => choose('link')}>
          <View style={styles.link}>
            <Text numberOfLines={2} style={styles.linkTitle}>
              {shared.title}
            </Text>
            <ProductImage src={shared.image} size={36} style={styles.thumbnail} />
          </View>
        </Pressable>
      </HorizontalScrollView>
      <Text style={styles.mode}>{mode === 'poster' ? '海报分享' : '图文分享'}</Text>
    </View>
  )
}

function Poster({ shared: { kind, image, title, desc, price }, onSave }: Pick<Props, 'shared' | 'onSave'>) {
  const isShop = kind === 'shop' || kind === 'person'
  return (
    <View style={styles.poster}>
      <ProductImage src={image} size={148} />
      <View style={!isShop && styles.beside}>
        <Text numberOfLines={isShop ? 1 : 2} style={styles.name}>
          {title}
        </Text>
        {isShop ? (
          <Text numberOfLines={1} style={texts.note}>
            {desc}
          </Text>
        ) : (
          <Text style={styles.price}>¥{price}</Text>
        )}
      </View>
      <Pressable label="下载图片" style={styles.save} onPress={onSave}>
        <Icon type="download-circular" size={36} />
      </Pressable>
    </View>
  )
}

const CARD_WIDTH = 210

const styles = createStyle({
  single: { flexDirection: 'row', justifyContent: 'center', gap: 8 },
  hint: { width: 76, marginTop: 12, fontSize: 12, lineHeight: 18, color: '$white' },
  block: { borderRadius: '$radius_common', backgroundColor: '$white' },
  title: { ...texts.title, paddingVertical: 18, textAlign: 'center' },
  card: {
    width: CARD_WIDTH,
    height: 228,
    alignItems: 'center',
    paddingTop: 12,
    borderRadius: '$radius_common',
    backgroundColor: '$colorBackground',
  },
  poster: { width: 164, height: 204, gap: 8, padding: 8, borderRadius: '$radius_common', backgroundColor: '$white' },
  beside: { flexDirection: 'row', gap: 8 },
  name: { ...texts.detail, flexShrink: 1, flexGrow: 1, color: '$colorText' },
  price: { fontSize: 12, lineHeight: 18, color: '$priceColor' },
  save: { position: 'absolute', top: 4, right: 4, opacity: 0.3 },
  link: { width: 186, flexDirection: 'row', gap: 8, padding: 8, borderRadius: '$radius_sm', backgroundColor: '$white' },
  linkTitle: { ...texts.detail, flex: 1, color: '$colorText' },
  thumbnail: { borderRadius: 2 },
  mode: { ...texts.detail, paddingVertical: 13, textAlign: 'center' },
})
