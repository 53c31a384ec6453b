import type { ReactNode } from 'react'
import { useKitLocale } from '@/kit/kitLocale'
import { Pressable } from '@/kit/Pressable'
import { Toast } from '@/kit/Toast'
import { copyText } from '@/platform/copyText'
import { useAction } from '@/shared/reading/useAction'

type Props = {
  text: string
  onCopy?: (text: string, result: { errMsg: string }) => void
  locale?: { copied?: string }
  children?: ReactNode
}

/** Copies a text when its children are pressed. */
export function PlimClipboard({ text, onCopy, locale, children }: Props) {
  const words = useKitLocale('Clipboard', locale)
  const copy = useAction(async () => {
    if (!(await copyText(text))) return void Toast.fail('复制失败', 1)
    Toast.success(words.copied, 1)
    onCopy?.(text, { errMsg: 'setClipboardData:ok' })
  })
  return <Pressable onPress={() => copy.run()}>{children}</Pressable>
}
