import type { ComponentProps, ReactNode } from 'react'
import { useSyncExternalStore } from 'react'
import { Text } from '@/kit/Text'

/** A text of the client: the catalogue decides by `id`, the default stands in where it has no entry. */
export type MessageDescriptor = { id: string; defaultMessage?: string }
export type MessageValues = Record<string, string | number | null | undefined>
export type Messages = Readonly<Record<string, string>>
export type LanguagePackage = {
  language: string
  locale: string
  currency: string
  messages: Messages
  /** Parts of the catalogue that are loaded with the first text asked of them, by the first word of their ids. */
  areas?: Record<string, () => Promise<Messages>>
}

type FormattedMessageProps = MessageDescriptor &
  Omit<ComponentProps<typeof Text>, 'id' | 'children'> & {
    values?: MessageValues
    /** Adds ": " after the text. */
    hasColon?: boolean
    /** Draws something else of the text, in place of a text element. */
    children?: (text: string) => ReactNode
  }

export function FormattedMessage({ id, defaultMessage, values, hasColon, children, ...rest }: FormattedMessageProps) {
  const text = useIntl().formatMessage({ id, defaultMessage }, values)
  if (children) return children(text)
  return <Text {...rest}>{hasColon ? `${text}: ` : text}</Text>
}

/** The texts and prices of the language in force; the component draws again when the language changes. */
export const useIntl = () => useSyncExternalStore(subscribe, getIntl, getIntl)

/** For code that is no component. A component takes `useIntl`, or it keeps the texts of the old language. */
export const formatMessage = (descriptor: MessageDescriptor, values?: MessageValues) => intl.formatMessage(descriptor, values)

export const defineMessage = (descriptor: MessageDescriptor) => descriptor
export const defineMessages = <Name extends string>(descriptors: Record<Name, MessageDescriptor>) => descriptors

/** Puts a language in force everywhere, also in what floats above the pages. */
export function changeLanguage(next: LanguagePackage) {
  asked = new Set()
  apply(next)
}

function createIntl(language: LanguagePackage) {
  const { locale, messages, currency } = language
  return {
    language,
    locale,
    messages,
    formatMessage({ id, defaultMessage }: MessageDescriptor, values: MessageValues = {}) {
      if (!(id in messages)) loadArea(language, id)
      return String(messages[id] ?? defaultMessage ?? id).replace(/\{(\w+)\}/g, (_, name: string) => String(values[name] ?? ''))
    },
    getCurrency: () => currencySign(locale, currency),
    /** An amount with two decimals and thousands commas. What is no plain number comes back as it is, nothing as "". */
    formatPriceNumber({ price, isPrefix = true }: { price?: string | number | null; isPrefix?: boolean }) {
      const amount = /^-?\d+(\.\d+)?$/.test(String(price))
        ? new Intl.NumberFormat(locale, { minimumFractionDigits: 2, maximumFractionDigits: 2 }).format(Number(price))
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
