import { type ReactNode, use } from 'react'
import { createContext } from '@/kit/createContext'
import { useFollowed } from '@/kit/useFollowed'

type Choice = {
  checked?: boolean
  defaultChecked?: boolean
  value?: unknown
  children?: ReactNode
  disabled?: boolean
  onChange?(value: unknown): void
}

/** What a group tells its radios: the value chosen, and where to report a press. */
export const RadioChoice = createContext<{ value: unknown; choose(value: unknown): void } | null>(null)

/** Whether a radio is chosen, and what a press on it does. A press never takes the choice back. */
export function useRadio({ checked, defaultChecked, value, children, disabled, onChange }: Choice) {
  const group = use(RadioChoice)
  const reported = value == null || value === '' ? (children ?? '') : value
  const [own, setOwn] = useFollowed(checked ?? defaultChecked ?? false)
  const choose = () => {
    if (disabled) return
    if (group) return group.choose(reported)
    setOwn(true)
    onChange?.(reported)
  }
  return { checked: group ? group.value === reported : own, choose }
}
