/** An app needs the address of the mall, and phones only allow HTTPS. */
exports.checkMallAddress = () => {
  const address = process.env.EXPO_PUBLIC_PRODUCTION_ORIGIN
  if (/^https:\/\/[^/\s]+$/.test(address ?? '')) return
  throw new Error(
    `An app needs EXPO_PUBLIC_PRODUCTION_ORIGIN to say where the mall is, such as https://mall.example.com${address ? `, not ${address}` : ''}`,
  )
}
