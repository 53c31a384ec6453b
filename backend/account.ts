import { type Caller, flow, get, getOrPost, post, put, records, refuse } from './mall'
import { type Account, newCustomer } from './world/accounts'
import { countries } from './world/countries'
import { drawCaptcha } from './world/pictures'
import type { World } from './world/world'

type SmsForm = { mobile: string; captcha: string; token?: string }
type SocialForm = { bind?: boolean }

/** Texts of the captcha pictures handed out, by token. */
const captchas = records(() => new Map<string, string>())
/** Mobiles whose SMS code was right, by the token that proves it. */
const verified = records(() => new Map<string, string>())
/** Wrong passwords in a row, by account name. */
const failures = records(() => new Map<string, number>())
const failuresBeforeCaptcha = 3

getOrPost('/api/user/web/current-user', (_, { visitor }) => {
  if (!visitor) return null
  const { id, nickname, username, mobile, avatar, extra } = visitor
  return { id, nickname, username, mobile, avatar, extra }
})

flow('partner2b_QueryUserIdentityFlow', (_, { visitor }) =>
  visitor
    ? { roleType: [visitor.role], entityRoleList: [{ entity: visitor.entity }], isSubAccount: visitor.isSubAccount }
    : { roleType: [] },
)

get('/api/user/web/get-captcha', (_, { world }) => {
  const token = crypto.randomUUID()
  const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789'
  const text = Array.from({ length: 5 }, () => letters[Math.floor(Math.random() * letters.length)]).join('')
  captchas(world).set(token, text)
  return { token, imageUrl: `/pictures/captcha/${token}.svg` }
})

get('/pictures/captcha/:token', ({ token }: { token: string }, { world }) =>
  drawCaptcha(captchas(world).get(token.replace('.svg', '')) ?? '已过期'),
)

getOrPost(
  '/api/user/web/login/login-captcha-challenge',
  ({ identify }: { identify: string }, { world }) => (failures(world).get(identify) ?? 0) >= failuresBeforeCaptcha,
)

type PasswordForm = { identify: string; password: string; token: string; captcha?: string }

post('/api/user/web/login/buyer/identify', ({ identify, password, token, captcha }: PasswordForm, caller) => {
  const wrong = failures(caller.world)
  const count = wrong.get(identify) ?? 0
  if (count >= failuresBeforeCaptcha || captcha) checkCaptcha(caller.world, captcha, token)
  const account = caller.world.accounts.find(({ mobile, username }) => identify === mobile || identify === username)
  if (!account || account.password !== password) {
    wrong.set(identify, count + 1)
    refuse('用户名或密码不正确', 'user.login.failed')
  }
  wrong.delete(identify)
  return signIn(account, caller)
})

post('/api/user/web/login/login-by-sms-code', ({ mobile, captcha, smsCode }: SmsForm & { smsCode: string }, caller) => {
  checkCaptcha(caller.world, captcha)
  checkSmsCode(mobile, smsCode)
  return signIn(accountOf(caller.world, mobile), caller)
})

/** The phone's own number, told by its network: the stand-in's phones all belong to the first customer. */
post('/api/user/web/login/login-by-local-number', ({ token }: { token?: string }, caller) =>
  token ? signIn(accountOf(caller.world, '13800000001'), caller) : refuse('一键登录失败，请使用其他方式登录'),
)

post('/api/user/web/login/logout', (_, { session }) => {
  session.accountId = undefined
  return true
})

// A text message: every form sends the same, only to different addresses.

for (const path of ['login/login-send-sms-code', 'password/send-sms', 'destroy-send-sms-code']) {
  post(`/api/user/web/${path}`, ({ mobile, captcha, token }: SmsForm, { world }) => {
    checkCaptcha(world, captcha, token)
    accountOf(world, mobile)
    return true
  })
}
for (const path of ['sign-up/register-send-sms-code', 'third-part/bind/mobile-send-sms-code']) {
  post(`/api/user/web/${path}`, ({ captcha, token }: SmsForm, { world }) => checkCaptcha(world, captcha, token))
}
post('/api/user/web/mobile/reset/send-sms', ({ receiver, captcha, token }: SmsForm & { receiver: string }, { world, user }) => {
  checkCaptcha(world, captcha, token)
  if (receiver !== user.mobile) checkFree(world, receiver)
  return true
})

// Registration

get('/api/user/web/sign-up/check-exist-by-identifier', ({ identifier }: { identifier: string }, { world }) =>
  world.accounts.some(account => account.mobile === identifier),
)

type Registration = { nickname?: string; mobile: string; smsCode: string; password: string; confirm: string }

post('/api/user/web/sign-up/register-by-sms-code', (form: Registration, { world }) => {
  checkSmsCode(form.mobile, form.smsCode)
  checkFree(world, form.mobile)
  if (form.password !== form.confirm) refuse('两次输入的密码不一致')
  world.accounts.push({ ...newCustomer(world.newId(), form.mobile, form.nickname), password: form.password })
  return true
})

// Password

type Verification = { mobile: string; smsCode: string }

post('/api/user/web/password/reset-sms-code-verify', ({ mobile, smsCode }: Verification, { world }) => {
  checkSmsCode(mobile, smsCode)
  return { mobile, verifyToken: proof(world, mobile) }
})

type PasswordReset = { password: string; confirm: string; mobile: string; verifyToken: string }

post('/api/user/web/password/reset-by-sms-verify-token', (form: PasswordReset, { world }) => {
  if (form.password !== form.confirm) refuse('两次输入的密码不一致')
  checkProof(world, form.mobile, form.verifyToken)
  accountOf(world, form.mobile).password = form.password
  return true
})

put(
  '/api/user/web/password/change-password',
  ({ oldPassword, newPassword }: { oldPassword?: string; newPassword: string }, { user }) => {
    if (oldPassword !== user.password) refuse('原密码不正确')
    user.password = newPassword
    return true
  },
)

// Phone number

type CodeCheck = { receiver: string; verifyCode: string }

post('/api/user/web/mobile/reset/check-sms-code', ({ receiver, verifyCode }: CodeCheck, { world, user }) => {
  checkSmsCode(receiver, verifyCode)
  return { passed: receiver === user.mobile, verifyToken: proof(world, receiver) }
})

post('/api/user/web/mobile/reset', (form: CodeCheck & { verifyToken: string }, { world, user }) => {
  checkProof(world, user.mobile, form.verifyToken)
  checkSmsCode(form.receiver, form.verifyCode)
  checkFree(world, form.receiver)
  user.mobile = form.receiver
  return true
})

get('/api/user/web/mobile/get-mobileprefixlist', () => JSON.stringify(countries))

// Profile and account

put('/api/user/web/user-info', (changes: Partial<Pick<Account, 'nickname' | 'avatar' | 'extra'>>, { user }) => {
  const { nickname = user.nickname, avatar = user.avatar, extra = user.extra } = changes
  Object.assign(user, { nickname, avatar, extra })
  return true
})

put('/api/user/web/user-destroy', ({ mobile, smsCode }: Verification, { world, user, session }) => {
  if (mobile !== user.mobile) refuse('请使用当前账号绑定的手机号')
  checkSmsCode(mobile, smsCode)
  world.accounts.splice(world.accounts.indexOf(user), 1)
  session.accountId = undefined
  return true
})

// Social accounts: whoever signs in by WeChat, QQ … here is always the same person.

const socialLogins = {
  'third-part/app/we-chat/login': 'wechat',
  'third-part/app/qq/login': 'qq',
  'third-part/app/weibo-app/login': 'weibo',
  'third-part/app/apple/login': 'apple',
}

for (const [path, kind] of Object.entries(socialLogins)) {
  post(`/api/user/web/${path}`, ({ bind }: SocialForm, caller) => {
    if (!bind) return signInSocially(kind, caller)
    if (!caller.user.social.includes(kind)) caller.user.social.push(kind)
    return true
  })
}
get('/api/user/web/third-part/auth/wechat_mp', (_, caller) => signInSocially('wechat', caller))

get('/api/user/web/third-part/authorization', (_, { origin }) =>
  Response.redirect(`${origin}/wechat_mp?code=${crypto.randomUUID()}&state=mall`),
)

post('/api/user/web/third-part/bind/mobile-by-sms-code', ({ mobile, smsCode }: Verification, caller) => {
  const { world, session } = caller
  if (!session.pendingSocialAccount) refuse('授权已过期，请重新登录')
  checkSmsCode(mobile, smsCode)
  let account = world.accounts.find(known => known.mobile === mobile)
  if (!account) {
    account = newCustomer(world.newId(), mobile)
    world.accounts.push(account)
  }
  account.social.push(session.pendingSocialAccount)
  session.pendingSocialAccount = undefined
  return signIn(account, caller)
})

get('/api/user/web/third-part/list-bound', (_, { user }) => user.social)

post('/api/user/web/third-part/unbind', ({ thirdAccountType }: { thirdAccountType: string }, { user }) => {
  user.social = user.social.filter(kind => kind !== thirdAccountType)
  return true
})

// Signing in on a computer by scanning its code

getOrPost('/api/user/web/qrcode/resolve/:uid', () => true)
post('/api/user/web/qrcode/authorize', ({ uid }: { uid: string }, { user }) =>
  uid === 'expired' ? refuse('二维码已失效，请刷新后重新扫码') : { uid, userId: user.id },
)
post('/api/user/web/qrcode/cancel-authorize', () => true)

function signIn(account: Account, { session }: Caller) {
  session.accountId = account.id
  return true
}

function signInSocially(kind: string, caller: Caller) {
  const account = caller.world.accounts.find(({ social }) => social.includes(kind))
  if (account) return signIn(account, caller)
  caller.session.pendingSocialAccount = kind
  return refuse('请先绑定手机号', 'uc.account.need.bind.mobile')
}

function accountOf(world: World, mobile: string) {
  return world.accounts.find(account => account.mobile === mobile) ?? refuse('该手机号尚未注册')
}

function checkFree(world: World, mobile: string) {
  if (world.accounts.some(account => account.mobile === mobile)) refuse('该手机号已被注册')
}

/** Some forms send the characters without the token. */
function checkCaptcha(world: World, text = '', token?: string) {
  const known = captchas(world)
  const candidates = token ? [known.get(token)] : [...known.values()]
  return candidates.includes(text.toUpperCase()) || refuse('图形验证码不正确')
}

/** The code that "arrives" on a phone is the end of its number. */
function checkSmsCode(mobile: string, code: string) {
  if (code !== mobile.slice(-6)) refuse('短信验证码不正确')
}

function proof(world: World, mobile: string) {
  const token = crypto.randomUUID()
  verified(world).set(token, mobile)
  return token
}

function checkProof(world: World, mobile: string, token: string) {
  if (verified(world).get(token) !== mobile) refuse('验证已过期，请重新获取短信验证码')
}
