import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type {
  requestCameraPermission as askPhone,
  hasCameraPermission as isPhonesAllowed,
  BarcodeCamera as PhoneCamera,
} from './BarcodeCamera'
import { importChunk } from './importChunk'

export const requestCameraPermission: typeof askPhone = async () => {
  try {
    stop(await open())
    return 'ready'
  } catch (error) {
    return error instanceof DOMException && error.name === 'NotAllowedError' ? 'refused' : 'missing'
  }
}

/** Not every browser can tell. */
export const hasCameraPermission: typeof isPhonesAllowed = async () => false

export const BarcodeCamera: typeof PhoneCamera = ({ hasTorch, onRead, onFail }) => {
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
      const find = await createFinder()
      while (!isOver) {
        const text = await find(picture)
        if (text && !isOver) read(text)
        await new Promise(resolve => setTimeout(resolve, 300))
      }
    }
    look().catch(() => isOver || fail())
    return () => {
      isOver = true
    }
  }, [stream])

  useEffect(() => {
    // Most cameras have no torch.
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

type Finder = (video: HTMLVideoElement) => Promise<string | undefined>
type Detector = { detect: (video: HTMLVideoElement) => Promise<{ rawValue: string }[]> }

/** Most mobile browsers can detect all types of codes. The others load a library that reads QR codes. */
async function createFinder(): Promise<Finder> {
  const OwnDetector: (new () => Detector) | undefined = Reflect.get(globalThis, 'BarcodeDetector')
  if (OwnDetector) {
    const detector = new OwnDetector()
    return async video => (await detector.detect(video))[0]?.rawValue
  }
  const { default: findCode } = await importChunk(() => import('jsqr'))
  const canvas = document.createElement('canvas').getContext('2d', { willReadFrequently: true })
  return async video => {
    const { videoWidth: width, videoHeight: height } = video
    if (!canvas || !width) return
    Object.assign(canvas.canvas, { width, height })
    canvas.drawImage(video, 0, 0)
    return findCode(canvas.getImageData(0, 0, width, height).data, width, height)?.data
  }
}
