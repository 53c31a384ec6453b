import { type ReactNode, use } from 'react'
import { createContext } from '@/kit/createContext'
import { useSyncedState } from '@/kit/useSyncedState'

type Choice = {
  checked?: boolean
  defaultChecked?: boolean
  value?: unknown
  children?: ReactNode
  disabled?: boolean
  onChange?(value: unknown): void
}

/** The selected value of a group, and the function that changes it. */
export const RadioChoice = createContext<{ value: unknown; choose(value: unknown): void } | null>(null)

/** State of a radio button. Pressing a selected one does not deselect it. */
export function useRadio({ checked, defaultChecked, value, children, disabled, onChange }: Choice) {
  const group = use(RadioChoice)
  const reported = value == null || value === '' ? (children ?? '') : value
  const [own, setOwn] = useSyncedState(checked ?? defaultChecked ?? false)
  const choose = () => {
    if (disabled) return
    if (group) return group.choose(reported)
    setOwn(true)
    onChange?.(reported)
  }
  return { checked: group ? group.value === reported : own, choose }
}
