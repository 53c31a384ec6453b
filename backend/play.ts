/**
 * Plays the merchant while one watches the client. The code is an order's, or that of a request to cancel or return:
 *   npx tsx backend/play.ts ship DD261222900123         all that is left of it
 *   npx tsx backend/play.ts ship DD261222900123 12 0 4  so much of each line
 *   npx tsx backend/play.ts refuse TK900456 "商品已拆封"
 *   npx tsx backend/play.ts accept affiliate            the newest application to become one; or refuse it "a reason"
 *   npx tsx backend/play.ts accept merchant             the newest application to sell here; or refuse it "a reason"
 *   npx tsx backend/play.ts offer custom-item           goods to a buyer's wishes can be ordered; before: accept, refuse
 *   npx tsx backend/play.ts arrive pick-up              the pick-up changed last; before: accept, reject, ship
 *   npx tsx backend/play.ts offer XJ5002001 35.5 200     price and quantity, in answer to an enquiry
 * An order is accepted (accept, reject), sent (ship, deliver, sign, complete) or closed (close), and its reviews answered
 * (answer); a request is decided on (agree, refuse), its goods looked at (receive, refuseGoods) and its money given back
 * (refund) or the other goods sent (exchange).
 * An enquiry is answered (offer), agreed to (agree), refused (refuse) and turned into an order or a contract (finish).
 * The running server is at http://localhost:8081 unless MALL_ADDRESS names another.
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
