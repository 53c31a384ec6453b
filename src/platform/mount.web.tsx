import type { ComponentType } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'

export function mount(Root: ComponentType) {
  const page = document.getElementById('root')
  // At once: left to itself, React would begin when a busy browser has drawn the empty page again.
  if (page) flushSync(() => createRoot(page).render(<Root />))
}
