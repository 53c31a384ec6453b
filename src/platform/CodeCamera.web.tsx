import { useEffect, useEffectEvent, useRef, useState } from 'react'
import decoder from 'zxing-wasm/reader/zxing_reader.wasm?url'
import type { askForCamera as askPhone, CodeCamera as PhoneCamera } from './CodeCamera'

export const askForCamera: typeof askPhone = async () => {
  try {
    stop(await open())
    return 'ready'
  } catch (error) {
    return error instanceof DOMException && error.name === 'NotAllowedError' ? 'refused' : 'missing'
  }
}

export const CodeCamera: typeof PhoneCamera = ({ hasTorch, onRead, onFail }) => {
  const video = useRef<HTMLVideoElement>(null)
  const [stream, setStream] = useState<MediaStream>()
  const read = useEffectEvent(onRead)
  const fail = useEffectEvent(onFail)

  useEffect(() => {
    const opened = open()
    opened.then(setStream, () => fail())
    return () => void opened.then(stop, () => {})
  }, [])

  useEffect(() => {
    const picture = video.current
    if (!picture || !stream) return
    let isOver = false
    const look = async () => {
      picture.srcObject = stream
      await picture.play()
      const detector = await createDetector()
      while (!isOver) {
        for (const { rawValue } of await detector.detect(picture)) if (!isOver) read(rawValue)
        await new Promise(resolve => setTimeout(resolve, 300))
      }
    }
    look().catch(() => isOver || fail())
    return () => {
      isOver = true
    }
  }, [stream])

  useEffect(() => {
    // Most cameras have none.
    const light: MediaTrackConstraintSet & { torch: boolean } = { torch: hasTorch }
    for (const track of stream?.getVideoTracks() ?? []) track.applyConstraints({ advanced: [light] }).catch(() => {})
  }, [stream, hasTorch])

  return (
    <video ref={video} muted playsInline style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }} />
  )
}

const open = async () => navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } })

function stop(stream: MediaStream) {
  for (const track of stream.getTracks()) track.stop()
}

/** Browsers that find no codes by themselves load a decoder: from where the client comes from, not from a stranger. */
async function createDetector() {
  const { BarcodeDetector, prepareZXingModule } = await import('barcode-detector/ponyfill')
  const Own: typeof BarcodeDetector | undefined = Reflect.get(globalThis, 'BarcodeDetector')
  if (Own) return new Own()
  prepareZXingModule({ overrides: { locateFile: () => decoder } })
  return new BarcodeDetector()
}
