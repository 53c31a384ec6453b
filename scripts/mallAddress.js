/** An app cannot tell by itself where the mall is, and phones refuse to talk without encryption. */
exports.checkMallAddress = () => {
  const address = process.env.EXPO_PUBLIC_PRODUCTION_ORIGIN
  if (/^https:\/\/[^/\s]+$/.test(address ?? '')) return
  throw new Error(
    `An app needs EXPO_PUBLIC_PRODUCTION_ORIGIN to say where the mall is, such as https://mall.example.com${address ? `, not ${address}` : ''}`,
  )
}
