import { createStyle } from '@/kit/style'
import { texts } from '@/kit/texts'

/** Styles shared by order confirmation and payment. */
export const orderStyles = createStyle({
  body: { paddingHorizontal: 12, paddingTop: 12, paddingBottom: 24, gap: 8 },
  section: { paddingHorizontal: 12, borderRadius: '$radius_common', overflow: 'hidden', backgroundColor: '$white' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 },
  line: { borderBottomWidth: 1, borderColor: '$lightGrayBorder' },
  label: { ...texts.body, color: '$colorBtnText' },
  value: { ...texts.body, flex: 1, textAlign: 'right' },
  chip: {
    paddingHorizontal: 6,
    borderRadius: '$radius_sm',
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 18,
    color: '$colorBtnText',
    backgroundColor: '$lightGrayBackground',
  },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 8,
    backgroundColor: '$white',
  },
})
