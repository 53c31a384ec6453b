import { cloneElement, isValidElement, type ReactNode, type Ref, useImperativeHandle, useState } from 'react'
import { Linking, type StyleProp, type ViewStyle } from 'react-native'
import { Button } from '@/kit/Button'
import { useKitLocale } from '@/kit/kitLocale'
import { Loading } from '@/kit/Loading'
import { Modal } from '@/kit/Modal'
import { Pressable, type PressableProps } from '@/kit/Pressable'
import { CameraDeniedError, type PictureSource, pickImage } from '@/platform/pickImage'
import { type UploadFile, validateFiles } from './uploadFile'

type Props<Answer> = UploadOptions & UploadResult<Answer>

export type UploadOptions = {
  ref?: Ref<{ onPress: () => void }>
  /** The trigger. */
  children?: ReactNode
  /** Accessible name, for a trigger without text. */
  label?: string
  sourceType?: PictureSource[]
  mediaType?: 'photo' | 'video'
  /** Below 1, the images are compressed. */
  quality?: number
  /** Maximum file size in megabytes. */
  limit?: number
  /** Accepted file extensions, instead of the default ones. */
  fileTypes?: readonly string[]
  multiple?: boolean
  /** Maximum number of files for `multiple`. */
  most?: number
  /** Called with an `UploadError` for a rejected file, or with the system's error. */
  onError?: (error: unknown) => void
  style?: StyleProp<ViewStyle>
}

/** `onUpload` receives the selected files or, if `upload` is given, a function that uploads them. */
export type UploadResult<Answer> =
  | { upload?: undefined; onUpload?: (files: UploadFile[]) => void }
  | { upload: (files: UploadFile[]) => Answer; onUpload?: (run: () => Answer) => void }

/** Lets the user select images, validates them and passes them on. */
export function Upload<Answer = never>({ ref, children, label, style, ...props }: Props<Answer>) {
  const texts = useKitLocale('Upload')
  const [isPreparing, setPreparing] = useState(false)
  const pick = () => pickFiles(props, texts, setPreparing)
  useImperativeHandle(ref, () => ({ onPress: pick }))

  let trigger = (
    <Pressable label={label} style={style} onPress={pick}>
      {children}
    </Pressable>
  )
  if (isValidElement<PressableProps>(children) && (children.type === Button || children.type === Pressable)) {
    const own = children.props
    trigger = cloneElement(children, {
      onPress: event => {
        pick()
        own.onPress?.(event)
      },
    })
  }
  return (
    <>
      {trigger}
      <Loading toast visible={isPreparing} text="处理中" />
    </>
  )
}

async function pickFiles<Answer>(props: Props<Answer>, texts: Texts, setPreparing: (isPreparing: boolean) => void) {
  const { sourceType = [], mediaType, quality, limit = 5, fileTypes, multiple } = props
  const most = multiple ? (props.most ?? 9) : 1
  const sources: PictureSource[] = sourceType.length ? sourceType : ['album', 'camera']
  let files: UploadFile[]
  try {
    const picked = await pickImage({
      sources,
      choose: () => chooseSource(texts),
      onWork: () => setPreparing(true),
      mediaType,
      quality,
      limit,
      most,
    })
    if (!picked.length) return
    const { accepted, refusal } = validateFiles(picked, { limit, fileTypes, mediaType, quality })
    if (refusal) props.onError?.(refusal)
    if (!accepted.length) return
    // Browsers do not limit the number of selected files.
    files = accepted.slice(0, most)
  } catch (error) {
    if (error instanceof CameraDeniedError) return askForCamera(texts)
    return props.onError?.(error)
  } finally {
    setPreparing(false)
  }
  if (!props.upload) return props.onUpload?.(files)
  const { upload } = props
  props.onUpload?.(() => upload(files))
}

type Texts = ReturnType<typeof useKitLocale<'Upload'>>

const chooseSource = (texts: Texts) =>
  new Promise<PictureSource | undefined>(resolve => {
    const action = (text: string, source?: PictureSource) => ({
      text,
      cancel: !source,
      onPress: (close: () => void) => {
        close()
        resolve(source)
      },
    })
    Modal.alert({
      title: texts.choose,
      direction: 'column',
      actions: [action(texts.photograph, 'camera'), action(texts.photoalbum, 'album'), action(texts.cancel)],
    })
  })

function askForCamera(texts: Texts) {
  Modal.alert({
    title: texts.fail,
    remark: texts.prompt,
    actions: [
      { text: texts.cancel, cancel: true, onPress: close => close() },
      {
        text: texts.setting,
        confirm: true,
        onPress: close => {
          close()
          Linking.openSettings()
        },
      },
    ],
  })
}
