/**
 * Plays the merchant. The code is that of an order, an after-sales request or an enquiry:
 *   npx tsx backend/play.ts ship DD261222900123         ships everything that remains
 *   npx tsx backend/play.ts ship DD261222900123 12 0 4  ships these quantities of the lines
 *   npx tsx backend/play.ts refuse TK900456 "商品已拆封"
 *   npx tsx backend/play.ts accept affiliate            the newest affiliate application; or: refuse affiliate "a reason"
 *   npx tsx backend/play.ts accept merchant             the newest merchant application; or: refuse merchant "a reason"
 *   npx tsx backend/play.ts offer custom-item           makes the newest custom item available; before: accept, refuse
 *   npx tsx backend/play.ts arrive pick-up              the pick-up order changed last; before: accept, reject, ship
 *   npx tsx backend/play.ts offer XJ5002001 35.5 200    offers a price and a quantity
 * Orders: accept, reject, ship, deliver, sign, complete, close; answer replies to their reviews.
 * After-sales requests: agree, refuse, receive or refuseGoods for returned goods, then refund or exchange.
 * Enquiries: offer, agree, refuse; finish turns an agreement into an order or a contract.
 * MALL_ADDRESS is the address of the running server, by default http://localhost:8081.
 */
async function play(action?: string, code?: string, ...details: string[]) {
  const address = process.env.MALL_ADDRESS ?? 'http://localhost:8081'
  const response = await fetch(`${address}/__mall/order`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ code, action, details }),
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

const [action, code, ...details] = process.argv.slice(2)
play(action, code, ...details)

export {}
