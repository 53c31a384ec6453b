/**
 * The URL in a form that native code loads. Released apps cannot load plain HTTP. If a character is not encoded, Android's
 * downloads fail, and iOS encodes the whole URL, including the parts that are encoded already.
 */
export function toNativeUrl(url: string) {
  if (!/^\s*http/i.test(url)) return url
  const encoded = encodeURI(url.trim()).replace(/%25([\da-f]{2})/gi, '%$1')
  return __DEV__ ? encoded : encoded.replace(/^http:/i, 'https:')
}
