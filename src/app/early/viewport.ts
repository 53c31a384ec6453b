// Stops iOS from zooming into every field. Pinching still works there; on other systems, this setting would disable it.
const isAppleTouch =
  /iPhone|iPad|iPod/.test(navigator.userAgent) || (navigator.platform === 'MacIntel' && navigator.maxTouchPoints > 1)
const settings = document.querySelector<HTMLMetaElement>('meta[name=viewport]')
if (isAppleTouch && settings) settings.content += ', maximum-scale=1'

// On wide screens, the app is a column as wide as a large phone, and the sizes of images depend on that width.
const read = Object.getOwnPropertyDescriptor(VisualViewport.prototype, 'width')?.get
if (read && visualViewport) {
  const viewport = visualViewport
  Object.defineProperty(viewport, 'width', { get: () => Math.min(read.call(viewport), 480 / viewport.scale) })
}

export {}
