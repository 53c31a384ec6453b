/** Contacts for buyers, in the order of the page. */
export const companies = [
  {
    title: '筑友建材集团有限公司',
    address: '北京市朝阳区建国路88号5号楼',
    hotline: '400-800-6001',
    abroad: '+86-10-8800-6002',
    site: 'www.zhuyou-group.example',
  },
  {
    title: '澄岩陶瓷有限公司',
    address: '广东省佛山市禅城区季华西路133号',
    hotline: '400-800-6011',
    abroad: '+86-757-8800-6012',
    site: 'www.chengyan-tiles.example',
  },
]

export const groups = [
  {
    title: '森屿木业集团',
    members: [
      { name: '森屿板材（河北）有限公司', address: '河北省廊坊市文安县左各庄工业区12号', tel: '0316-5206001' },
      { name: '森屿板材（山东）有限公司', address: '山东省临沂市兰山区义堂镇木业大道66号', tel: '0539-8206002' },
      { name: '森屿板材（江苏）有限公司', address: '江苏省徐州市邳州市官湖镇板材园3号', tel: '0516-8606003' },
      { name: '森屿板材（广西）有限公司', address: '广西壮族自治区贵港市覃塘区甘化园1号', tel: '0775-4806004' },
      { name: '森屿门窗（北京）有限公司', address: '北京市通州区漷县镇聚富苑18号', tel: '010-80506005' },
      { name: '森屿门窗（天津）有限公司', address: '天津市武清区京滨工业园民惠道9号', tel: '022-22106006' },
      { name: '森屿门窗（四川）有限公司', address: '四川省成都市新都区家具产业园28号', tel: '028-83906007' },
      { name: '森屿木业物流有限公司', address: '河北省石家庄市长安区中山东路39号', tel: '0311-86006008' },
      { name: '森屿木业研究院', address: '江苏省南京市玄武区龙蟠路159号', tel: '' },
      { name: '森屿木业安装服务有限公司', address: '', tel: '400-800-6010' },
    ],
  },
  {
    title: '青漆坊水电涂料集团',
    members: [
      { name: '青漆坊涂料有限公司', address: '上海市浦东新区世纪大道1000号', tel: '021-58806021' },
      { name: '通渠管业有限公司', address: '浙江省台州市黄岩区澄江工业园5号', tel: '0576-84006022' },
      { name: '通渠线缆有限公司', address: '江苏省无锡市宜兴市官林镇都山路8号', tel: '0510-87206023' },
    ],
  },
]
