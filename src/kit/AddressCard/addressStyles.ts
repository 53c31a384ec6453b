import { createStyle } from '@/kit/style'

/** Shared by both address cards. */
export const addressStyles = createStyle({
  container: {
    paddingLeft: '$address_container_padding_left',
    paddingRight: '$address_container_padding_right',
    paddingTop: '$address_container_padding_top',
    paddingBottom: '$address_container_padding_bottom',
    borderRadius: '$address_container_border_radius',
    backgroundColor: '$address_container_background_color',
  },
  header: { flexDirection: 'row', alignItems: 'center', marginBottom: '$address_header_margin_bottom' },
  default: {
    flexShrink: 0,
    marginLeft: 'auto',
    paddingLeft: '$address_default_padding_left',
    paddingRight: '$address_default_padding_right',
    height: '$address_default_height',
    lineHeight: '$address_default_line_height',
    fontSize: '$address_default_font_size',
    color: '$color_primary',
    borderColor: '$color_primary',
    borderWidth: '$address_default_border_width',
    borderRadius: '$address_default_border_radius',
  },
  /** In a narrow window, the name is cut, not the phone number. */
  nameText: {
    flexShrink: 1,
    maxWidth: '$address_name_text_max_width',
    height: '$address_name_text_height',
    lineHeight: '$address_name_text_line_height',
    fontSize: '$address_name_text_font_size',
    color: '$address_name_text_color',
  },
  mobile: {
    marginRight: 8,
    flexShrink: 0,
    marginLeft: '$address_mobile_margin_left',
    height: '$address_mobile_height',
    lineHeight: '$address_mobile_line_height',
    fontSize: '$address_mobile_font_size',
    color: '$address_mobile_color',
  },
  remark: { marginBottom: 4, fontSize: 12, lineHeight: 16, color: '$color_primary' },
  detail: {
    fontSize: '$address_detail_font_size',
    lineHeight: '$address_detail_line_height',
    letterSpacing: '$address_detail_letter_spacing',
    color: '$address_detail_color',
  },
  line: {
    width: '$address_line_width',
    marginTop: '$address_line_margin_top',
    marginBottom: '$address_line_margin_bottom',
    borderWidth: 0.5,
    borderStyle: 'dashed',
    borderColor: '$address_line_border_color',
  },
  footer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  operations: { flexDirection: 'row', alignItems: 'center', paddingVertical: 4 },
  text: {
    paddingLeft: '$address_text_padding_left',
    lineHeight: '$address_text_line_height',
    fontSize: '$address_text_font_size',
    color: '$address_text_color',
  },
  radio: { marginRight: '$address_radio_margin_right' },
})
