/**
 * Plays the merchant while one watches the client:
 *   npx tsx backend/order.ts ship DD261222900123
 * The running server is at http://localhost:8081 unless MALL_ADDRESS names another.
 */
async function handle(action?: string, code?: string) {
  const address = process.env.MALL_ADDRESS ?? 'http://localhost:8081'
  const response = await fetch(`${address}/__mall/order`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ code, action }),
  }).catch(() => undefined)
  if (!response) {
    console.log(`${address} 没有响应，请先启动商城，或用 MALL_ADDRESS 指定地址`)
    process.exitCode = 1
    return
  }
  const { success, data, message }: { success: boolean; data?: string; message?: string } = await response.json()
  console.log(success ? `${code}: ${data}` : message)
  process.exitCode = success ? 0 : 1
}

const [action, code] = process.argv.slice(2)
handle(action, code)

export {}
