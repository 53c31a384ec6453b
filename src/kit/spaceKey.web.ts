import type { KeyboardEvent } from 'react'

/**
 * The browser half of a press knows the space bar on buttons only; boxes, radios, tabs and switches answer to it too.
 * And it leaves Enter on a link to the browser, which knows only links with an address.
 */
export const spaceKey = {
  onKeyDown: (event: KeyboardEvent<HTMLElement>) => {
    const box = event.currentTarget
    const roles = { ' ': ['checkbox', 'radio', 'tab', 'switch'], Enter: ['link'] }[event.key]
    if (event.target !== box || !roles?.includes(box.getAttribute('role') ?? '')) return
    event.preventDefault()
    if (!event.repeat) box.click()
  },
}
