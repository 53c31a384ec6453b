import type { ComponentType } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'

export function mount(Root: ComponentType) {
  const page = document.getElementById('root')
  // Renders synchronously. Otherwise, a busy browser would paint the empty page once more before React starts.
  if (page) flushSync(() => createRoot(page).render(<Root />))
}
