// iPhones would zoom into every field and stay there. Two fingers still zoom; elsewhere this would forbid it.
const isAppleTouch =
  /iPhone|iPad|iPod/.test(navigator.userAgent) || (navigator.platform === 'MacIntel' && navigator.maxTouchPoints > 1)
const settings = document.querySelector<HTMLMetaElement>('meta[name=viewport]')
if (isAppleTouch && settings) settings.content += ', maximum-scale=1'

// On wide screens the client stays a column as wide as a large phone, and sizes its pictures by it.
const read = Object.getOwnPropertyDescriptor(VisualViewport.prototype, 'width')?.get
if (read && visualViewport) {
  const viewport = visualViewport
  Object.defineProperty(viewport, 'width', { get: () => Math.min(read.call(viewport), 480 / viewport.scale) })
}

export {}
