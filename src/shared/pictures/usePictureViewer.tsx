import { type ComponentProps, useState } from 'react'
import type { ImageViewer } from '@/kit/ImageViewer/ImageViewer'
import { loadChunk } from '@/shared/reading/loadChunk'
import { useAction } from '@/shared/reading/useAction'

/** A full-screen picture viewer; `open(index)` shows a picture. The viewer's code is lazy-loaded. */
export function usePictureViewer(props: Omit<ComponentProps<typeof ImageViewer>, 'index' | 'onClose'>) {
  const [shown, show] = useState<{ index: number; Viewer?: typeof ImageViewer }>()
  const { run } = useAction(async (index: number) => {
    const part = await loadChunk(loadViewer)
    show({ index, Viewer: part?.ImageViewer })
  })
  return {
    open: run,
    viewer: shown?.Viewer && <shown.Viewer {...props} index={shown.index} onClose={() => show(undefined)} />,
  }
}

const loadViewer = () => import('@/kit/ImageViewer/ImageViewer')
