import { flag, id, looseRecord, none, number, oneOf, record, text } from './arguments'
import { type Caller, flow, get, post, put, records, refuse } from './mall'
import { type Account, newCustomer } from './world/accounts'
import { countries } from './world/countries'
import { drawCaptcha } from './world/pictures'
import type { World } from './world/world'

/** Texts of the issued captcha images, by token. */
const captchas = records(() => new Map<string, string>())
/** Mobile numbers verified by SMS, by the token that proves it. */
const verified = records(() => new Map<string, string>())
/** When the last code was sent, by mobile number. */
const sentCodes = records(() => new Map<string, number>())
const codeLifetime = 5 * 60_000
/** Consecutive wrong passwords by account name. */
const failures = records(() => new Map<string, number>())
const failuresBeforeCaptcha = 3

get('/api/user/web/current-user', {}, (_, { visitor }) => {
  if (!visitor) return null
  const { nickname, username, mobile, avatar, extra } = visitor
  return { id: visitor.id, nickname, username, mobile, avatar, extra }
})

flow('partner2b_QueryUserIdentityFlow', {}, (_, { visitor }) =>
  visitor
    ? { roleType: [visitor.role], entityRoleList: [{ entity: visitor.entity }], isSubAccount: visitor.isSubAccount }
    : { roleType: [] },
)

get('/api/user/web/get-captcha', { t: id.optional() }, (_, { world }) => {
  const token = crypto.randomUUID()
  const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789'
  const text = Array.from({ length: 5 }, () => letters[Math.floor(Math.random() * letters.length)]).join('')
  captchas(world).set(token, text)
  return { token, imageUrl: `/pictures/captcha/${token}.svg` }
})

get('/pictures/captcha/:token', looseRecord({ token: text }), ({ token }, { world }) =>
  drawCaptcha(captchas(world).get(token.replace('.svg', '')) ?? '已过期'),
)

get(
  '/api/user/web/login/login-captcha-challenge',
  { identify: text },
  ({ identify }, { world }) => (failures(world).get(identify) ?? 0) >= failuresBeforeCaptcha,
)

const inApp = { isApp: flag }
const passwordForm = { identify: text, password: text, token: text, captcha: text.optional(), ...inApp }

post('/api/user/web/login/buyer/identify', passwordForm, ({ identify, password, token, captcha }, caller) => {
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

const codeForm = { mobile: text, captcha: text, smsCode: text, prefix: number, ...inApp }

post('/api/user/web/login/login-by-sms-code', codeForm, ({ mobile, captcha, smsCode }, caller) => {
  checkCaptcha(caller.world, captcha)
  checkSmsCode(caller.world, mobile, smsCode)
  return signIn(accountOf(caller.world, mobile), caller)
})

/** The network operator reports the phone's own number. Here it is always that of the first customer. */
post('/api/user/web/login/login-by-local-number', { token: text.min(1) }, (_, caller) =>
  signIn(accountOf(caller.world, '13800000001'), caller),
)

post('/api/user/web/login/logout', none, (_, { session }) => {
  session.accountId = undefined
  return true
})

// Text messages: every form sends the captcha, but names the country in its own way.

/** A number by default, a string once the user has selected a country. */
const areaCode = text.or(number)
const message = { mobile: text, captcha: text, token: text }
const toAccounts = {
  'login/login-send-sms-code': { ...message, prefix: number },
  'password/send-sms': { ...message, mobilePrefix: areaCode },
  'destroy-send-sms-code': { ...message, tenantId: number, prefix: text },
}
for (const [path, form] of Object.entries(toAccounts)) {
  post(`/api/user/web/${path}`, record(form), ({ mobile, captcha, token }, { world }) => {
    checkCaptcha(world, captcha, token)
    accountOf(world, mobile)
    return sendCode(world, mobile)
  })
}
for (const path of ['sign-up/register-send-sms-code', 'third-part/bind/mobile-send-sms-code']) {
  post(`/api/user/web/${path}`, { ...message, prefix: areaCode }, ({ mobile, captcha, token }, { world }) => {
    checkCaptcha(world, captcha, token)
    return sendCode(world, mobile)
  })
}

const toNewNumber = {
  receiver: text,
  captcha: text,
  token: text,
  noticeToken: text,
  noticeType: oneOf('SMS'),
  mobilePrefix: areaCode.optional(),
}
post('/api/user/web/mobile/reset/send-sms', toNewNumber, ({ receiver, captcha, token }, { world, user }) => {
  checkCaptcha(world, captcha, token)
  if (receiver !== user.mobile) checkFree(world, receiver)
  return sendCode(world, receiver)
})

// Registration

get('/api/user/web/sign-up/check-exist-by-identifier', { identifier: text }, ({ identifier }, { world }) =>
  world.accounts.some(account => account.mobile === identifier),
)

const registration = {
  nickname: text.optional(),
  mobile: text,
  smsCode: text,
  password: text,
  confirm: text,
  inviteCode: text.optional(),
  prefix: text,
  channelType: oneOf('MINIAPP'),
}

post('/api/user/web/sign-up/register-by-sms-code', registration, (form, { world }) => {
  checkSmsCode(world, form.mobile, form.smsCode)
  checkFree(world, form.mobile)
  if (form.password !== form.confirm) refuse('两次输入的密码不一致')
  world.accounts.push({ ...newCustomer(world.newId(), form.mobile, form.nickname), password: form.password })
  return true
})

// Password

const verification = { mobile: text, smsCode: text, mobilePrefix: areaCode, token: text }

post('/api/user/web/password/reset-sms-code-verify', verification, ({ mobile, smsCode }, { world }) => {
  checkSmsCode(world, mobile, smsCode)
  return { mobile, verifyToken: createProof(world, mobile) }
})

const passwordReset = { password: text, confirm: text, receiver: text, mobile: text, verifyToken: text }

post('/api/user/web/password/reset-by-sms-verify-token', passwordReset, (form, { world }) => {
  if (form.password !== form.confirm) refuse('两次输入的密码不一致')
  checkProof(world, form.mobile, form.verifyToken)
  accountOf(world, form.mobile).password = form.password
  return true
})

const passwordChange = { oldPassword: text.nullable(), newPassword: text }

put('/api/user/web/password/change-password', passwordChange, ({ oldPassword, newPassword }, { user }) => {
  if ((oldPassword ?? '') !== user.password) refuse('原密码不正确')
  user.password = newPassword
  return true
})

// Phone number

const codeCheck = { receiver: text, captcha: text, verifyCode: text }
const proved = { ...codeCheck, noticeType: oneOf('SMS'), noticeToken: text, needVerifyToken: flag }

post('/api/user/web/mobile/reset/check-sms-code', proved, ({ receiver, verifyCode }, { world, user }) => {
  checkSmsCode(world, receiver, verifyCode)
  return { passed: receiver === user.mobile, verifyToken: createProof(world, receiver) }
})

post('/api/user/web/mobile/reset', { ...codeCheck, mobilePrefix: areaCode, verifyToken: text }, (form, { world, user }) => {
  checkProof(world, user.mobile, form.verifyToken)
  checkSmsCode(world, form.receiver, form.verifyCode)
  checkFree(world, form.receiver)
  user.mobile = form.receiver
  return true
})

get('/api/user/web/mobile/get-mobileprefixlist', {}, () => JSON.stringify(countries))

// Profile and account

const profile = {
  nickname: text.optional(),
  avatar: text.optional(),
  extra: record({ birthday: text.optional(), gender: oneOf(0, 1, 2).optional() }).optional(),
}

put('/api/user/web/user-info', profile, (changes, { user }) => {
  const { nickname = user.nickname, avatar = user.avatar, extra = user.extra } = changes
  Object.assign(user, { nickname, avatar, extra })
  return true
})

put(
  '/api/user/web/user-destroy',
  { mobile: text, captcha: text, smsCode: text },
  ({ mobile, smsCode }, { world, user, session }) => {
    if (mobile !== user.mobile) refuse('请使用当前账号绑定的手机号')
    checkSmsCode(world, mobile, smsCode)
    world.accounts.splice(world.accounts.indexOf(user), 1)
    session.accountId = undefined
    return true
  },
)

// Social accounts: every sign-in with the same provider is the same person.

const bind = flag.optional()
const wechat = { code: text, isApp: flag.optional(), appName: text.optional(), bind }
const token = { accessToken: text, ...inApp, bind }
const socialLogins = {
  'we-chat': { kind: 'wechat', takes: record(wechat) },
  qq: { kind: 'qq', takes: record({ ...token, openId: text }) },
  'weibo-app': { kind: 'weibo', takes: record(token) },
  apple: { kind: 'apple', takes: record({ authorizationCode: text, identityToken: text, appleUserId: text, ...inApp, bind }) },
}

for (const [path, { kind, takes }] of Object.entries(socialLogins)) {
  post(`/api/user/web/third-part/app/${path}/login`, takes, (form, caller) => {
    if (!form.bind) return signInSocially(kind, caller)
    if (!caller.user.social.includes(kind)) caller.user.social.push(kind)
    return true
  })
}
get('/api/user/web/third-part/auth/wechat_mp', { code: text, state: text, isApp: oneOf('true') }, (_, caller) =>
  signInSocially('wechat', caller),
)

get('/api/user/web/third-part/authorization', { targetUrl: text, type: oneOf('wechat_mp') }, (_, { origin }) =>
  Response.redirect(`${origin}/wechat_mp?code=${crypto.randomUUID()}&state=mall`),
)

const binding = { ...inApp, mobile: text, smsCode: text, thirdAccountParam: record({}) }

post('/api/user/web/third-part/bind/mobile-by-sms-code', binding, ({ mobile, smsCode }, caller) => {
  const { world, session } = caller
  if (!session.pendingSocialAccount) refuse('授权已过期，请重新登录')
  checkSmsCode(world, mobile, smsCode)
  let account = world.accounts.find(known => known.mobile === mobile)
  if (!account) {
    account = newCustomer(world.newId(), mobile)
    world.accounts.push(account)
  }
  account.social.push(session.pendingSocialAccount)
  session.pendingSocialAccount = undefined
  return signIn(account, caller)
})

get('/api/user/web/third-part/list-bound', {}, (_, { user }) => user.social)

post('/api/user/web/third-part/unbind', { thirdAccountType: text }, ({ thirdAccountType }, { user }) => {
  user.social = user.social.filter(kind => kind !== thirdAccountType)
  return true
})

// Sign-in on a computer by scanning its code

const scanned = { uid: text }
get('/api/user/web/qrcode/resolve/:uid', scanned, () => true)
post('/api/user/web/qrcode/authorize', scanned, ({ uid }, { user }) =>
  uid === 'expired' ? refuse('二维码已失效，请刷新后重新扫码') : { uid, userId: user.id },
)
post('/api/user/web/qrcode/cancel-authorize', scanned, () => true)

function signIn(account: Account, { session }: Caller) {
  Object.assign(session, { accountId: account.id, place: undefined })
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

/** Some forms send the captcha without its token. */
function checkCaptcha(world: World, text = '', token?: string) {
  const known = captchas(world)
  const candidates = token ? [known.get(token)] : [...known.values()]
  return candidates.includes(text.toUpperCase()) || refuse('图形验证码不正确')
}

function sendCode(world: World, mobile: string) {
  sentCodes(world).set(mobile, Date.now())
  return true
}

/** The SMS code is always the last six digits of the number. */
function checkSmsCode(world: World, mobile: string, code: string) {
  if (code !== mobile.slice(-6)) refuse('短信验证码不正确')
  if (Date.now() - (sentCodes(world).get(mobile) ?? 0) > codeLifetime) refuse('短信验证码已过期，请重新获取')
}

function createProof(world: World, mobile: string) {
  const token = crypto.randomUUID()
  verified(world).set(token, mobile)
  return token
}

function checkProof(world: World, mobile: string, token: string) {
  if (verified(world).get(token) !== mobile) refuse('验证已过期，请重新获取短信验证码')
}
