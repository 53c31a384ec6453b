import { createStyle } from '@/kit/style'

/** Shared by the one-line input and the text area. */
export const inputItemStyles = createStyle({
  areaContainer: { backgroundColor: '$input_item_container_background_color', padding: '$input_item_container_padding' },
  inputContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: '$input_item_container_background_color',
    padding: '$input_item_container_padding',
  },
  inputExtraContainer: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  label: {
    fontSize: '$input_item_label_font_size',
    lineHeight: 20,
    color: '$input_item_label_color',
    marginRight: '$input_item_label_margin_right',
    flexShrink: 0,
    maxWidth: '60%',
  },
  labelVertical: { marginRight: 0, maxWidth: '100%', marginBottom: '$input_item_label_margin_right / 2' },
  labelWithInfo: { marginRight: 4 },
  errorLabel: { color: '$input_item_label_color_error' },
  inputText: {
    flex: 1,
    minWidth: 0,
    minHeight: '$input_item_input_height',
    padding: 0,
    fontSize: '$input_item_input_font_size',
    color: '$input_item_input_color',
    backgroundColor: '$input_item_input_background_color',
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  inputArea: {
    padding: 0,
    fontSize: '$input_item_input_font_size',
    lineHeight: 24,
    color: '$input_item_input_color',
    backgroundColor: '$input_item_input_background_color',
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  // Not taller than the text, so that the row keeps its height.
  clearIconWrap: { width: 24, height: 24, marginVertical: -2, alignItems: 'center', justifyContent: 'center' },
  clearIcon: { position: 'absolute', right: 2, top: 3, zIndex: 1 },
  countText: {
    position: 'absolute',
    bottom: '$input_item_count_text_bottom',
    right: '$input_item_count_text_right',
    fontSize: '$input_item_count_text_font_size',
    color: '$input_item_count_text_color',
    lineHeight: '$input_item_count_text_line_height',
  },
})

export const hintColor = '#C2C2C2'
