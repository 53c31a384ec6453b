import type { KeyboardEvent } from 'react'

/** The browser half of a press knows the space bar on buttons only; boxes, radios, tabs and switches answer to it too. */
export const spaceKey = {
  onKeyDown: (event: KeyboardEvent<HTMLElement>) => {
    const box = event.currentTarget
    if (event.key !== ' ' || event.target !== box || !['checkbox', 'radio', 'tab', 'switch'].includes(box.role ?? '')) return
    event.preventDefault()
    if (!event.repeat) box.click()
  },
}
