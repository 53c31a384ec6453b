import { useRecord } from '@/shared/reading/useRecord'

export type Option<Value extends string | number = string | number> = { value: Value; label: string; disabled?: boolean }

/** What can be chosen: known beforehand, or loaded with the first look at it. */
export type Options<Value extends string | number = string | number> =
  readonly Option<Value>[] | (() => Promise<readonly Option<Value>[]>)

/** Options as the sheets take them: `<RadioSelectModal {...useOptions(getShops)} … />`. `enabled`: they are needed now. */
export function useOptions<Value extends string | number>(options: Options<Value>, enabled = true) {
  const load = typeof options === 'function' ? options : undefined
  const loaded = useRecord({ getData: async () => load?.() ?? [], enabled: enabled && !!load })
  return load ? loaded : { ...loaded, data: options as readonly Option<Value>[] }
}
