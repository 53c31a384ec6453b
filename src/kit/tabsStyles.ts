import { createStyle } from './style'

/** Entries beginning with h_, v_ and s_ belong to horizontal tabs, vertical tabs and segments. */
export const tabsStyles = createStyle({
  rowLayout: { flexDirection: 'row' },
  columnLayout: { flexDirection: 'column' },
  underline: {
    borderBottomWidth: '$tabs_underline_border_bottom_width',
    borderBottomColor: '$tabs_underline_border_bottom_color',
  },

  h_tabBarContainer: { flexGrow: 0, backgroundColor: '$tabs_bar_background_color' },
  v_tabBarContainer: { flexGrow: 0, width: '$tabs_bar_width', backgroundColor: '$tabs_bar_background_color_v' },
  s_tabBarContainer: {
    flexGrow: 0,
    paddingHorizontal: '$tabs_bar_padding_horizontal_s',
    paddingVertical: '$tabs_bar_padding_vertical_s',
    backgroundColor: '$tabs_bar_background_color',
  },
  h_tabBarContentContainer: { flexGrow: 1, justifyContent: 'space-around' },
  v_tabBarContentContainer: { flexDirection: 'column' },
  s_tabBarContentContainer: {
    flexGrow: 1,
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '$color_primary',
    borderRadius: '$tabs_bar_border_radius',
    overflow: 'hidden',
  },

  h_tabContainer: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  v_tabContainer: {
    height: '$tab_height_v',
    paddingHorizontal: '$tab_padding_horizontal_v',
    paddingVertical: '$tab_padding_vertical_v',
    alignItems: 'center',
    justifyContent: 'center',
  },
  s_tabContainer: { flex: 1, minHeight: 32, alignItems: 'center', justifyContent: 'center' },
  s_divider: { borderLeftWidth: 1, borderLeftColor: '$color_primary' },
  h_activeTabContainer: {},
  v_activeTabContainer: { backgroundColor: '$tab_active_background_color_v' },
  s_activeTabContainer: { backgroundColor: '$color_primary' },
  moreTabContainer: { marginHorizontal: '$tab_bar_more_margin_horizontal' },
  moreTabImageContainer: { marginHorizontal: '$tab_bar_image_more_margin_horizontal' },

  tabText: { fontSize: '$tab_text_font_size', color: '$tab_text_color', textAlign: 'center' },
  tabSegText: { color: '$color_primary' },
  tabImageText: { fontSize: '$tab_text_font_size_image' },
  h_activeTabText: { fontWeight: '500', color: '$color_primary' },
  v_activeTabText: { fontWeight: '500', color: '$color_primary' },
  s_activeTabText: { fontWeight: '500', color: '$tab_active_text_color_s' },
  tabImageActiveText: {},
  tabImage: {
    width: '$tab_image_size',
    height: '$tab_image_size',
    marginBottom: 4,
    borderRadius: '$tab_image_size / 2',
    borderWidth: 1,
    borderColor: 'transparent',
  },
  activeImage: { borderColor: '$color_primary' },

  h_lineWrap: { position: 'absolute', left: 0, right: 0, bottom: 0, alignItems: 'center' },
  v_lineWrap: { position: 'absolute', top: 0, bottom: 0, left: 0, justifyContent: 'center' },
  h_tabBarLine: { width: '$tab_line_width_h', height: '$tab_line_height_h', backgroundColor: '$color_primary' },
  v_tabBarLine: { width: '$tab_line_width_v', height: '$tab_line_height_v', backgroundColor: '$color_primary' },

  iconWrap: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    width: 44,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#fff',
    boxShadow: '-4px 0 8px rgba(0, 0, 0, .06)',
  },
  dropModal: { flexDirection: 'row', flexWrap: 'wrap', padding: 8, backgroundColor: '#fff' },
  chipWrap: { width: '25%', padding: '$tab_chip_wrap_padding' },
  chip: { backgroundColor: '$tab_chip_background_color' },
  chipText: { color: '$tab_chip_text_color' },
})
