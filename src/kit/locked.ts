import { createStyle } from '@/kit/style'

/**
 * Style for the content of a form while it is being sent: `contentContainerStyle={send.busy && locked}`. Changes made then would
 * not be part of the request. The page can still be scrolled and left.
 */
export const { locked } = createStyle({ locked: { pointerEvents: 'none' } })
