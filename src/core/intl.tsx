import type { ComponentProps, ReactNode } from 'react'
import { useSyncExternalStore } from 'react'
import { Text } from '@/kit/Text'
import type { Catalogue } from './messages/catalogue'

/** A text of the client: the catalogue decides by `id`, the default stands in until that part of it is there, and says the same. */
export type MessageDescriptor<Id extends string = string> = {
  id: Id
  defaultMessage?: Id extends keyof Catalogue ? Catalogue[Id] : string
}
/** What a table says: a text of its own, or one of the catalogue. */
export type Words = string | MessageDescriptor
export type MessageValues = Record<string, string | number | null | undefined>
export type Messages = Readonly<Record<string, string>>
export type LanguagePackage = {
  language: string
  locale: string
  currency: string
  messages: Messages
  /** The pages hold its texts already, as defaults: of the catalogue only what has none is loaded. */
  isDefault?: boolean
  /** Parts of the catalogue that are loaded with the first text asked of them, by the first word of their ids. */
  areas?: Record<string, () => Promise<Messages>>
}

type FormattedMessageProps<Id extends string> = MessageDescriptor<Id> &
  Omit<ComponentProps<typeof Text>, 'id' | 'children'> & {
    values?: MessageValues
    /** Adds ": " after the text. */
    hasColon?: boolean
    /** Draws something else of the text, in place of a text element. */
    children?: (text: string) => ReactNode
  }

export function FormattedMessage<Id extends string>(props: FormattedMessageProps<Id>) {
  const { id, defaultMessage, values, hasColon, children, ...rest } = props
  const text = useIntl().formatMessage({ id, defaultMessage }, values)
  if (children) return children(text)
  return <Text {...rest}>{hasColon ? `${text}: ` : text}</Text>
}

/** The texts and prices of the language in force; the component draws again when the language changes. */
export const useIntl = () => useSyncExternalStore(subscribe, getIntl, getIntl)

/** For components that draw what a table says. What the mall has left without a name stays so. */
export function useWords() {
  const { formatMessage } = useIntl()
  return (words: Words) => (typeof words === 'object' ? formatMessage(words) : words)
}

/** For code that is no component. A component takes `useIntl`, or it keeps the texts of the old language. */
export const formatMessage = <Id extends string>(descriptor: MessageDescriptor<Id>, values?: MessageValues) =>
  intl.formatMessage(descriptor, values)

export const defineMessage = <Id extends string>(descriptor: MessageDescriptor<Id>): MessageDescriptor => descriptor

/** For texts whose ids begin alike: `const tip = messagesUnder('common.orderTip')`, then `tip('done', '…')`. */
export const messagesUnder =
  <Area extends string>(area: Area) =>
  <Name extends string>(
    name: Name,
    defaultMessage: MessageDescriptor<`${Area}.${Name}`>['defaultMessage'],
  ): MessageDescriptor => ({
    id: `${area}.${name}`,
    defaultMessage,
  })

/** Puts a language in force everywhere, also in what floats above the pages. */
export function changeLanguage(next: LanguagePackage) {
  asked = new Set()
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
    /** An amount with two decimals and thousands commas. What is no plain number comes back as it is, nothing as "". */
    formatPriceNumber({ price, isPrefix = true }: { price?: string | number | null; isPrefix?: boolean }) {
      const amount = /^-?\d+(\.\d+)?$/.test(String(price))
        ? formatNumber(Number(price), { minimumFractionDigits: 2, maximumFractionDigits: 2 })
        : String(price ?? '')
      return isPrefix ? currencySign(locale, currency) + amount : amount
    },
  }
}

/** Not by `formatToParts`: not every phone's JavaScript engine has all of it. */
const currencySign = (locale: string, currency: string) =>
  new Intl.NumberFormat(locale, { style: 'currency', currency }).format(0).replace(/[\d.,\s]/g, '')

/** Until the area is there, the call sites' default texts stand in. */
function loadArea({ areas }: LanguagePackage, id: string) {
  const name = /\w+/.exec(id)?.[0] ?? ''
  const load = areas?.[name]
  if (!load || asked.has(name)) return
  const askedNow = asked.add(name)
  load().then(
    found => {
      if (asked === askedNow) apply({ ...intl.language, messages: { ...intl.messages, ...found } })
    },
    () => askedNow.delete(name),
  )
}

function apply(language: LanguagePackage) {
  intl = createIntl(language)
  for (const listener of [...listeners]) listener()
}

let intl = createIntl({ language: 'zh-CN', locale: 'zh-CN', currency: 'CNY', messages: {} })
/** The areas asked for since the language came into force. */
let asked = new Set<string>()
const listeners = new Set<() => void>()
const getIntl = () => intl

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}
