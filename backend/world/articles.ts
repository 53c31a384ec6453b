export type Article = { id: number; category: string; title: string; paragraphs: string[]; attachment?: string }

/** Legal texts by the ids that the client's environments name, then what the editors write. */
export const articles: Article[] = [
  rule([2001, 22002], '用户服务协议', [
    '欢迎使用本商城。注册即表示您已阅读并同意本协议的全部内容，请妥善保管账号与密码，账号仅限本人或本单位使用。',
    '商品价格、库存与配送范围以下单时页面展示为准；订单提交后，商家将在约定时间内确认并安排发货。',
    '签收前请当面验货。如有破损、短缺，请在签收单上注明并于48小时内提交售后申请。',
  ]),
  rule([4002, 22003], '隐私政策', [
    '我们仅收集完成交易所必需的信息，包括手机号码、收货人与收货地址，用于下单、配送与售后服务。',
    '未经您同意，我们不会向无关第三方提供您的个人信息；为完成配送，必要信息会提供给承运方。',
    '您可以随时查询、更正您的信息，或注销账户。注销后我们将删除或匿名化处理您的个人信息。',
  ]),
  rule([6001, 22001], '账户注销须知', [
    '注销前请确认：没有进行中的订单与售后单，账户余额、预存款与授信账单均已结清。',
    '注销后优惠券、积分与会员等级将清空且无法恢复，历史订单将不可查询。',
  ]),
  rule([30003], '活动规则', [
    '活动价格限活动时间内有效，数量有限，售完即止。同一订单仅可享受一项单品促销，可与平台优惠券叠加使用。',
  ]),
  rule([30004], '分销等级规则', [
    '分销员按累计推广成交额分为铜牌、银牌、金牌三个等级，等级越高，佣金比例越高。等级每月1日更新。',
  ]),
  story(7001, '选材知识', '瓷砖空鼓怎么判断，怎么避免', [
    '用空鼓锤轻敲砖面，声音清脆即为空鼓。单片空鼓面积超过15%时建议返工。',
    '基层必须平整、干净、湿润；大规格砖请使用C2级以上瓷砖胶，并在砖背与墙面双面刮涂。',
  ]),
  story(7002, '选材知识', '板材环保等级一文看懂', [
    'E1级甲醛释放量不高于0.124mg/m³，E0级不高于0.050mg/m³，ENF级不高于0.025mg/m³。',
    '全屋柜体用量大时，建议选择E0级及以上板材，并保证入住前充分通风。',
  ]),
  story(7003, '选材知识', '家装电线选几平方', ['照明用1.5平方，普通插座用2.5平方，厨房与空调用4平方，即热式电器用6平方。']),
  story(
    7004,
    '施工指南',
    '卫生间防水的六个关键步骤',
    ['基层清理、阴阳角做圆弧、涂刷附加层、大面涂刷两遍、闭水试验48小时、做保护层。墙面淋浴区防水高度不低于1.8米。'],
    '/pictures/banner/water.svg',
  ),
  story(7005, '施工指南', '乳胶漆涂刷前的基层处理', [
    '腻子需刮两遍以上，干透后用240目砂纸打磨，除尘后先刷一遍底漆，再刷两遍面漆。',
  ]),
  story(7006, '平台公告', '春节期间发货安排', [
    '节前最后发货日为腊月廿六，正月初八恢复发货。期间可正常下单，订单将按付款顺序依次发出。',
  ]),
  story(7007, '平台公告', '石家庄中转仓正式启用', [
    '即日起，河北、山西、河南方向的订单可由石家庄中转仓直发，平均缩短配送时间1.5天。',
  ]),
].flat()

export const videos = [
  { id: 7101, title: '走进样板间：四个空间的选材思路' },
  { id: 7102, title: '三分钟学会看板材截面' },
]

export const articleHtml = ({ paragraphs }: Article) => paragraphs.map(text => `<p>${text}</p>`).join('')

function rule(ids: number[], title: string, paragraphs: string[]) {
  return ids.map((id): Article => ({ id, category: '规则协议', title, paragraphs }))
}

function story(id: number, category: string, title: string, paragraphs: string[], attachment?: string): Article[] {
  return [{ id, category, title, paragraphs, attachment }]
}
