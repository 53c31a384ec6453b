// Inside WeChat, its SDK determines what is shared of a page, see `core/wechatShare`.
if (/MicroMessenger/i.test(navigator.userAgent) && !globalThis.wx) {
  const library = document.createElement('script')
  library.src = 'https://res.wx.qq.com/open/js/jweixin-1.6.0.js'
  document.head.append(library)
}

export {}
