import { StyleSheet } from 'react-native'
import { createStyle } from '@/kit/style'

/** Shared by a lettered list and its column of letters. */
export const indexListStyles = createStyle({
  wrap: { flex: 1, justifyContent: 'center' },
  list: { flex: 1, alignSelf: 'stretch' },
  section: {
    paddingVertical: 6,
    paddingLeft: 12,
    backgroundColor: '$white',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: '#f3f3f5',
  },
  header: { color: '#f00' },
  sider: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    width: 26,
    alignItems: 'center',
    justifyContent: 'center',
  },
  letter: { width: 20, paddingVertical: 2, alignItems: 'center' },
  selectedView: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: '$color_primary',
  },
  normalView: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center' },
  letterSelected: { fontSize: '$index_list_letter_font_size', color: '$color_text_base_inverse' },
  letterSider: { fontSize: '$index_list_letter_font_size', color: '$index_list_letter_color' },
})
