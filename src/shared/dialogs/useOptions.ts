import { useRecord } from '@/shared/reading/useRecord'

export type Option<Value extends string | number = string | number> = { value: Value; label: string; disabled?: boolean }

/** Options, or a function that loads them on demand. */
export type Options<Value extends string | number = string | number> =
  readonly Option<Value>[] | (() => Promise<readonly Option<Value>[]>)

/** Loads options for a sheet: `<RadioSelectModal {...useOptions(getShops)} … />`. Waits until `enabled` is true. */
export function useOptions<Value extends string | number>(options: Options<Value>, enabled = true) {
  const load = typeof options === 'function' ? options : undefined
  const loaded = useRecord({ getData: async () => load?.() ?? [], enabled: enabled && !!load })
  return load ? loaded : { ...loaded, data: options as readonly Option<Value>[] }
}
