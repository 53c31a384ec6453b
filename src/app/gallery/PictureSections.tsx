import { useState } from 'react'
import { Button } from '@/kit/Button'
import { ImageViewer } from '@/kit/ImageViewer/ImageViewer'
import { ImagePicker } from '@/kit/Upload/ImagePicker'
import { onUploadError } from '@/shared/files/uploads'
import { picture } from './pictures'
import { Row, Section } from './Section'

export function PictureSections() {
  const [isOpen, setOpen] = useState(false)
  const [files, setFiles] = useState<{ url?: string }[]>(pictures)
  return (
    <>
      <Section title="ImageViewer">
        <Row>
          <Button size="small" onPress={() => setOpen(true)}>
            查看大图
          </Button>
        </Row>
        {isOpen && <ImageViewer data={pictures} index={1} onClose={() => setOpen(false)} />}
      </Section>
      <Section title="ImagePicker">
        <ImagePicker
          files={files}
          limit={2}
          onError={onUploadError}
          onRemove={setFiles}
          onChange={picked => setFiles([...files, ...picked.map(({ uri }) => ({ url: uri }))])}
        />
      </Section>
    </>
  )
}

const pictures = [
  { url: picture('正面', '#8fa3b0'), description: '瓷砖正面' },
  { url: picture('背面', '#9c8fb0'), description: '瓷砖背面' },
]
