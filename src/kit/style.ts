import { Dimensions, type ImageStyle, type TextStyle, type ViewStyle } from 'react-native'
import { defaultThemeVariables } from './kitVariables'
import { themes } from './themes'

export { themes }

export type Style = ViewStyle & TextStyle & ImageStyle
/** A style whose values may name a theme variable (`'$primaryColor'`, `'$list_h_spacing / 2'`). */
type Themed = { [K in keyof Style]?: Style[K] | `$${string}` }
type SheetKeys<D> = Exclude<keyof D, `$${string}` | `@media${string}`>
export type Sheet<Keys extends PropertyKey = string> = { readonly [K in Keys]: Style }
/** Overrides for the entries of a component's style sheet. */
export type StyleOverrides<S extends Sheet> = { [K in keyof S]?: object | null | false }
export type Variables = Record<string, unknown>

/**
 * Declares a style sheet. Entries are resolved when the module loads, and again when the theme changes.
 * A top-level key beginning with "$" is a variable of this sheet. Entries in "@media (min-width: a) and (max-width: b)" override
 * the others while the window is that wide.
 */
export function createStyle<const D extends Record<string, unknown>>(
  definition: D & {
    [K in keyof D]: K extends `$${string}` ? string | number : K extends `@media${string}` ? Record<string, Themed> : Themed
  },
): Sheet<SheetKeys<D>> {
  const sheet = {} as Record<string, Style>
  const resolve = () => Object.assign(sheet, resolveSheet(definition))
  resolve()
  sheets.push(resolve)
  return sheet as Sheet<SheetKeys<D>>
}

/** Merges the caller's entries into a component's style sheet. */
export function overrideStyles<S extends Sheet>(sheet: S, overrides?: StyleOverrides<S>): S {
  if (!overrides) return sheet
  const combined: Record<string, Style> = { ...sheet }
  for (const [key, style] of Object.entries(overrides)) {
    if (style) combined[key] = { ...combined[key], ...(Array.isArray(style) ? Object.assign({}, ...style.flat(9)) : style) }
  }
  return combined as S
}

const variables: Variables = {}
const sheets: Array<() => void> = []

/** The theme variables behind every style sheet. Names work with and without the "$". */
export const ThemeManager = {
  variables,
  get: (name: string) => variables[keyOf(name)],
  all: () => variables,
  /** Restores the kit's defaults, overridden by the given variables. */
  inject(theme: Variables = {}, build = true) {
    for (const table of [defaultThemeVariables as Variables, theme]) {
      for (const name in table) if (table[name] != null) variables[keyOf(name)] = table[name]
    }
    if (build) rebuild()
  },
  /** Changes only the given variables. */
  replace(theme: Variables = {}) {
    const changed = Object.entries(theme).filter(([name, value]) => variables[keyOf(name)] !== value)
    for (const [name, value] of changed) variables[keyOf(name)] = value
    if (changed.length) rebuild()
  },
}

ThemeManager.inject(themes)

function rebuild() {
  for (const resolve of sheets) resolve()
}

function keyOf(name: string) {
  return name.startsWith('$') ? name : `$${name}`
}

function resolveSheet(definition: Record<string, unknown>) {
  const sheet: Record<string, Record<string, unknown>> = {}
  const own: Variables = {}
  for (const [key, value] of Object.entries(definition)) if (key.startsWith('$')) own[key] = resolveValue(value, own)
  const add = (entries: Record<string, unknown>) => {
    for (const [key, entry] of Object.entries(entries)) {
      if (key.startsWith('$') || key.startsWith('@media')) continue
      sheet[key] = { ...sheet[key] }
      for (const [property, value] of Object.entries(entry as object)) sheet[key][property] = resolveValue(value, own)
    }
  }
  add(definition)
  for (const [key, entries] of Object.entries(definition)) if (matchesWindow(key)) add(entries as Record<string, unknown>)
  return sheet
}

function resolveValue(value: unknown, own: Variables): unknown {
  if (typeof value !== 'string' || !value.startsWith('$')) return value
  const [name, operator, operand] = value.split(' ') as [string, string?, string?]
  if (__DEV__ && !(name in own) && !(name in variables)) throw new Error(`The theme has no ${name}`)
  const base = name in own ? own[name] : variables[name]
  if (!operator) return base
  const [a, b] = [Number(base), Number(operand)]
  return { '+': a + b, '-': a - b, '*': a * b, '/': a / b }[operator]
}

function matchesWindow(key: string) {
  const range = key.match(/^@media \(min-width: (\d+)\) and \(max-width: (\d+)\)$/)
  const { width } = Dimensions.get('window')
  return !!range && width >= Number(range[1]) && width <= Number(range[2])
}
