/**
 * Plays the merchant while one watches the client:
 *   npx tsx backend/order.ts ship DD261222900123
 * The running server is at http://localhost:8081 unless MALL_ADDRESS names another.
 */
async function handle(action?: string, code?: string) {
  const response = await fetch(`${process.env.MALL_ADDRESS ?? 'http://localhost:8081'}/__mall/order`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ code, action }),
  })
  const { success, data, message }: { success: boolean; data?: string; message?: string } = await response.json()
  console.log(success ? `${code}: ${data}` : message)
  process.exitCode = success ? 0 : 1
}

const [action, code] = process.argv.slice(2)
handle(action, code)

export {}
