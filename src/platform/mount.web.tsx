import type { ComponentType } from 'react'
import { createRoot } from 'react-dom/client'

export function mount(Root: ComponentType) {
  const page = document.getElementById('root')
  if (page) createRoot(page).render(<Root />)
}
