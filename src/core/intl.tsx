import type { ComponentProps, ReactNode } from 'react'
import { useSyncExternalStore } from 'react'
import { Text } from '@/kit/Text'
import type { Catalogue } from './messages/catalogue'

/** A translatable text. `defaultMessage` must match the catalogue, and is shown until that part of the catalogue is loaded. */
export type MessageDescriptor<Id extends string = string> = {
  id: Id
  defaultMessage?: Id extends keyof Catalogue ? Catalogue[Id] : string
}
/** A plain string, or a text of the catalogue. */
export type Translatable = string | MessageDescriptor
export type MessageValues = Record<string, string | number | null | undefined>
export type Messages = Readonly<Record<string, string>>
export type LanguagePackage = {
  language: string
  locale: string
  currency: string
  messages: Messages
  /** The pages already contain this language as default messages. Only texts without a default are loaded. */
  isDefault?: boolean
  /** Lazy-loaded parts of the catalogue, by the first word of their ids. */
  areas?: Record<string, () => Promise<Messages>>
}

type FormattedMessageProps<Id extends string> = MessageDescriptor<Id> &
  Omit<ComponentProps<typeof Text>, 'id' | 'children'> & {
    values?: MessageValues
    /** Adds ": " after the text. */
    hasColon?: boolean
    /** Renders the text, instead of a `Text` element. */
    children?: (text: string) => ReactNode
  }

export function FormattedMessage<Id extends string>(props: FormattedMessageProps<Id>) {
  const { id, defaultMessage, values, hasColon, children, ...rest } = props
  const text = useIntl().formatMessage({ id, defaultMessage }, values)
  if (children) return children(text)
  return <Text {...rest}>{hasColon ? `${text}: ` : text}</Text>
}

/** The texts and number formats of the current language. The component re-renders when the language changes. */
export const useIntl = () => useSyncExternalStore(subscribe, getIntl, getIntl)

/** Returns a function that translates `Translatable`. A name that the backend has left out stays undefined. */
export function useTranslate() {
  const { formatMessage } = useIntl()
  return (words: Translatable) => (typeof words === 'object' ? formatMessage(words) : words)
}

/** For code outside components. Components use `useIntl`, so that they re-render when the language changes. */
export const formatMessage = <Id extends string>(descriptor: MessageDescriptor<Id>, values?: MessageValues) =>
  intl.formatMessage(descriptor, values)

export const defineMessage = <Id extends string>(descriptor: MessageDescriptor<Id>): MessageDescriptor => descriptor

/** Defines texts whose ids have a common prefix: `const tip = messagesUnder('common.orderTip')`, then `tip('done', '…')`. */
export const messagesUnder =
  <Area extends string>(area: Area) =>
  <Name extends string>(
    name: Name,
    defaultMessage: MessageDescriptor<`${Area}.${Name}`>['defaultMessage'],
  ): MessageDescriptor => ({
    id: `${area}.${name}`,
    defaultMessage,
  })

/** Changes the language everywhere, including open overlays. */
export function changeLanguage(next: LanguagePackage) {
  requestedAreas = new Set()
  apply(next)
}

function createIntl(language: LanguagePackage) {
  const { locale, messages, currency } = language
  const formatNumber = (value: number, options?: Intl.NumberFormatOptions) => new Intl.NumberFormat(locale, options).format(value)
  return {
    language,
    locale,
    messages,
    formatMessage<Id extends string>({ id, defaultMessage }: MessageDescriptor<Id>, values: MessageValues = {}) {
      if (!(id in messages) && !(language.isDefault && defaultMessage !== undefined)) loadArea(language, id)
      return String(messages[id] ?? defaultMessage ?? id).replace(/\{(\w+)\}/g, (_, name: string) => String(values[name] ?? ''))
    },
    formatNumber,
    getCurrency: () => currencySign(locale, currency),
    /** Formats an amount with two decimals and thousands separators. Other text is returned as it is, a missing price as "". */
    formatPriceNumber({ price, isPrefix = true }: { price?: string | number | null; isPrefix?: boolean }) {
      const amount = /^-?\d+(\.\d+)?$/.test(String(price))
        ? formatNumber(Number(price), { minimumFractionDigits: 2, maximumFractionDigits: 2 })
        : String(price ?? '')
      return isPrefix ? currencySign(locale, currency) + amount : amount
    },
  }
}

/** `formatToParts` is not fully supported by every phone's JavaScript engine. */
const currencySign = (locale: string, currency: string) =>
  new Intl.NumberFormat(locale, { style: 'currency', currency }).format(0).replace(/[\d.,\s]/g, '')

/** The default messages are shown until the area is loaded. */
function loadArea({ areas }: LanguagePackage, id: string) {
  const name = /\w+/.exec(id)?.[0] ?? ''
  const load = areas?.[name]
  if (!load || requestedAreas.has(name)) return
  const requested = requestedAreas.add(name)
  load().then(
    found => {
      if (requestedAreas === requested) apply({ ...intl.language, messages: { ...intl.messages, ...found } })
    },
    () => requested.delete(name),
  )
}

function apply(language: LanguagePackage) {
  intl = createIntl(language)
  for (const listener of [...listeners]) listener()
}

let intl = createIntl({ language: 'zh-CN', locale: 'zh-CN', currency: 'CNY', messages: {} })
/** The areas requested since the last change of the language. */
let requestedAreas = new Set<string>()
const listeners = new Set<() => void>()
const getIntl = () => intl

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}
