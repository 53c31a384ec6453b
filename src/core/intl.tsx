import type { ReactNode } from 'react'
import { useSyncExternalStore } from 'react'
import { Text, type TextProps } from 'react-native'

/** A text of the client: the catalogue decides by `id`, the default stands in where it has no entry. */
export type MessageDescriptor = { id: string; defaultMessage?: string }
export type MessageValues = Record<string, string | number | null | undefined>
export type Messages = Readonly<Record<string, string>>
type IntlSettings = { locale: string; messages: Messages; currency: string }

type FormattedMessageProps = MessageDescriptor &
  Omit<TextProps, 'id' | 'children'> & {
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
export function changeIntl(settings: Partial<IntlSettings>) {
  intl = createIntl({ ...intl, ...settings })
  for (const listener of [...listeners]) listener()
}

function createIntl({ locale, messages, currency }: IntlSettings) {
  return {
    locale,
    messages,
    currency,
    formatMessage: ({ id, defaultMessage }: MessageDescriptor, values: MessageValues = {}) =>
      (messages[id] ?? defaultMessage ?? id).replace(/\{(\w+)\}/g, (_, name: string) => String(values[name] ?? '')),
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

function currencySign(locale: string, currency: string) {
  const parts = new Intl.NumberFormat(locale, { style: 'currency', currency }).formatToParts(0)
  return parts.find(part => part.type === 'currency')?.value ?? ''
}

let intl = createIntl({ locale: 'zh-CN', messages: {}, currency: 'CNY' })
const listeners = new Set<() => void>()
const getIntl = () => intl

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}
