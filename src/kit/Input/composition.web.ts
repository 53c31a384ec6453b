// Inputs for numbers convert full-width characters. While an input method composes such a character, a browser would insert it
// again after the conversion. So inputs receive it once it is finished.
const isFullWidth = (text?: string | null) => /[！-～。]/.test(text ?? '')

addEventListener(
  'input',
  event => {
    if (event instanceof InputEvent && event.isComposing && isFullWidth(event.data)) event.stopImmediatePropagation()
  },
  true,
)
addEventListener('compositionend', ({ target, data }) => {
  if (isFullWidth(data)) target?.dispatchEvent(new Event('input', { bubbles: true }))
})

export {}
