import { StyleSheet } from 'react-native'
import { createStyle } from '@/kit/style'

/** Shared by a list, its rows and their secondary lines. */
export const listStyles = createStyle({
  $rule: '#f3f3f5',
  underlayColor: { backgroundColor: '$fill_tap' },
  Header: {
    fontSize: '$list_font_size_base',
    color: '$list_header_footer_font_color',
    backgroundColor: '$fill_body',
    paddingHorizontal: '$list_h_spacing',
    paddingVertical: '$v_spacing_sm',
  },
  Footer: {
    fontSize: '$list_font_size_base',
    color: '$list_header_footer_font_color',
    backgroundColor: '$fill_body',
    paddingHorizontal: '$list_h_spacing',
    paddingVertical: '$v_spacing_sm',
  },
  Body: { backgroundColor: '$fill_base' },
  Item: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: '$list_item_h_spacing',
    backgroundColor: '$fill_base',
    minHeight: '$list_item_height',
  },
  Line: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    paddingRight: '$list_item_h_spacing',
    paddingVertical: '$v_spacing_md',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: '$rule',
  },
  Thumb: {
    width: '$list_item_thumb_width',
    height: '$list_item_thumb_height',
    marginRight: '$list_item_h_spacing',
    borderRadius: '$list_item_thumb_border_radius',
  },
  multipleThumb: { width: '$icon_size_lg', height: '$icon_size_lg' },
  Content: {
    color: '$color_text_base',
    fontSize: '$list_item_font_size_head',
    lineHeight: 20,
    textAlignVertical: 'center',
  },
  // Half the row, so that longer values stay readable.
  Extra: {
    color: '$list_item_brief_font_color',
    fontSize: '$list_item_font_size_head',
    lineHeight: 20,
    textAlign: 'right',
    maxWidth: '50%',
    marginLeft: 24,
  },
  Brief: { minHeight: '$font_size_icontext' },
  BriefText: {
    color: '$list_item_brief_font_color',
    fontSize: '$list_item_brief_font_size',
    paddingTop: '$v_spacing_xs',
  },
  Arrow: { color: '$list_item_arrow_fill', marginLeft: '$h_spacing_md' },
  multipleLine: { paddingVertical: '$v_spacing_md' },
  column: { flex: 1, flexDirection: 'column' },
})
