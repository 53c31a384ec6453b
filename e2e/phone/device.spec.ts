import { expect, test } from './test'

test('a photo becomes the avatar', async ({ openClient, mall }) => {
  const phone = await openClient('customer')
  await phone.open('buyer/profile')
  await phone.tap('更换头像')
  await phone.tap('拍照')
  await phone.waitFor('更新成功')
  expect(mall.world.accounts.find(({ key }) => key === 'customer')?.avatar).toContain('photo')
})

test('a review accepts a large screenshot, and cannot be sent before that is uploaded', async ({ openClient }) => {
  const phone = await openClient('dealer')
  await phone.open('buyer/comments')
  await phone.tap('评价')
  await phone.tap('添加图片')
  await phone.tap('相册')
  for (const stage of ['处理中', '上传中']) {
    await phone.waitFor(stage)
    expect(phone.shows('提交')).toBe(false)
  }
  await phone.waitFor('请上传图片1/6（单张最大1M）')
  await phone.waitFor('提交')
})

test('a zoomed picture is loaded in more detail, and keeps its place', async ({ openClient }) => {
  const phone = await openClient('customer')
  await phone.open('items/2001/10004')
  for (const zoom of ['tapTwice', 'spread'] as const) {
    await phone.tap('查看图片1')
    const picture = await phone.waitFor('图片1')
    await phone[zoom]('图片1')
    const frame = phone.screen.frames.get(picture.view.tag)!
    expect(frame.width).toBe(2 * picture.frame.width)
    expect(phone.screen.placeOf(frame).x).toBe(0)
    expect(frame.parent?.view.props).toMatchObject({ transform: [{ scale: 0.5 }] })
    await phone.tap('关闭')
  }
})

test('a video pauses when another page or app opens', async ({ openClient }) => {
  const phone = await openClient('customer')
  for (const [page, play] of [
    ['items/2001/10001', '播放视频'],
    ['content?id=7101&type=video', '播放'],
  ] as const) {
    await phone.open(page)
    await phone.tap(play)
    await phone.pause(500)
    expect(phone.isPlaying()).toBe(true)
    await phone.open('buyer/history')
    expect(phone.isPlaying()).toBe(false)
    await phone.back()
    await phone.tap(play)
    await phone.putAway(1000)
    expect(phone.isPlaying()).toBe(false)
    await phone.waitFor(play)
  }
})

test('QR codes can be scanned after allowing the camera in the settings', async ({ openClient, system }) => {
  test.skip(system === 'ios', 'iPhones end the client at such a change')
  const phone = await openClient('customer', { refusesAll: true })
  await phone.open('scan-page')
  await phone.tap('允许访问相机')
  await phone.waitFor('打开手电筒')
})

test('if the position is unavailable, the message does not blame the user', async ({ openClient }) => {
  const phone = await openClient('customer')
  await phone.open('poi/picker')
  await phone.tap('重新定位')
  await phone.pause(5000)
  await phone.waitFor('定位失败，请手动选择地区')
})

test('a poster can be saved to the photo library after allowing it in the settings', async ({ openClient }) => {
  const phone = await openClient('foreman', { refusesAll: true })
  await phone.open('posters/7801')
  await phone.tap('保存图片')
  await phone.tap('前往设置')
  await phone.tap('保存图片')
  await phone.waitFor('已下载到相册')
})

test("an item's link is passed to other apps, since Android would open it in the client again", async ({
  openClient,
  system,
}) => {
  const phone = await openClient('customer')
  await phone.open('items/2001/10004')
  await phone.tap('分享')
  await phone.waitFor('保存')
  expect(phone.shows('浏览器')).toBe(system === 'ios')
  await phone.tap('其他应用')
  await phone.pause(500)
  expect(phone.handedOver.join()).toContain('https://mall.example.com/items/2001/10004')
})

test('an attachment opens in another app, whatever its name', async ({ openClient, mall }) => {
  const file = { name: '3#楼[终稿].pdf', url: 'https://cdn.example.com/plan.pdf', type: 'pdf' }
  mall.force('cms2b_AnonymousQueryArticleFunc', { answer: { title: '图纸', detail: '见附件', attachment: { files: [file] } } })
  const phone = await openClient('customer')
  await phone.open('content?type=text&id=7001')
  await phone.tap(file.name)
  await phone.pause(500)
  expect(phone.handedOver).toEqual(['file:///cache/3_楼_终稿_.pdf'])
})

test('signing out clears the cached files', async ({ openClient }) => {
  const phone = await openClient('customer')
  await phone.open('content-news')
  await phone.tap('发行壁纸')
  await phone.tap('保存壁纸')
  await phone.pause(500)
  await phone.open('app/setting')
  await phone.waitFor('2.0M')
  await phone.open('account/setting')
  await phone.tap('退出登录')
  await phone.tap('确定')
  await phone.waitFor('首页')
  await phone.open('app/setting')
  await phone.waitFor('0.0M')
})

test('a press on the label of a field opens the keyboard again', async ({ openClient, system }) => {
  test.skip(system === 'ios', 'There, closing the keyboard also takes the focus')
  const phone = await openClient('dealer')
  await phone.open('car/create')
  await phone.type('请输入车牌', '沪A12345')
  await phone.back()
  expect(phone.screen.keyboard).toBe(0)
  await phone.tap('车牌*')
  expect(phone.screen.keyboard).toBeGreaterThan(0)
})

test('VoiceOver is given no English descriptions', async ({ openClient, system }) => {
  test.skip(system === 'android', 'React Native translates them for TalkBack')
  const phone = await openClient('dealer')
  await phone.open('buyer/cart')
  await phone.tap(/^活动优惠/)
  type Described = { accessibilityRole?: string; accessibilityState?: { expanded?: boolean } }
  const props = [...phone.screen.frames.values()].map(({ view }) => view.props as Described)
  expect(props.filter(({ accessibilityRole }) => /checkbox|^radio$/.test(accessibilityRole ?? ''))).toEqual([])
  expect(props.filter(({ accessibilityState }) => accessibilityState?.expanded)).toEqual([])
})

test('iPhones show light status bar text above dark pages and pictures', async ({ openClient, system }) => {
  test.skip(system === 'android', 'Its text does not belong to a screen')
  const phone = await openClient('customer')
  const showsLight = () =>
    [...phone.screen.frames.values()].findLast(({ view }) => view.name === 'RNSScreen')?.view.props.statusBarStyle === 'light'
  for (const tab of ['我的', '首页']) {
    await phone.tap(tab)
    await phone.pause(500)
    expect(showsLight(), tab).toBe(tab === '我的')
  }
  await phone.open('items/2001/10004')
  await phone.tap('查看图片1')
  await phone.waitFor('图片1')
  expect(showsLight()).toBe(true)
})
