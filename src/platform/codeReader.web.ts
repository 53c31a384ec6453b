import decoder from 'zxing-wasm/reader/zxing_reader.wasm?url'

/** Browsers that cannot find codes by themselves get a decoder: from this client's own address, not from a stranger's. */
export async function prepareCodeReader() {
  if ('BarcodeDetector' in globalThis) return
  const { prepareZXingModule } = await import('barcode-detector')
  prepareZXingModule({ overrides: { locateFile: () => decoder } })
}
