const list = `CN 中国 zhongguo 86
HK 中国香港 zhongguoxianggang 852
MO 中国澳门 zhongguoaomen 853
TW 中国台湾 zhongguotaiwan 886
AU 澳大利亚 aodaliya 61
BR 巴西 baxi 55
CA 加拿大 jianada 1
DE 德国 deguo 49
AQ 南极洲 nanjizhou (null)
EG 埃及 aiji 20
FR 法国 faguo 33
GB 英国 yingguo 44
ID 印度尼西亚 yindunixiya 62
IN 印度 yindu 91
IT 意大利 yidali 39
JP 日本 riben 81
KR 韩国 hanguo 82
KZ 哈萨克斯坦 hasakesitan 7
MY 马来西亚 malaixiya 60
MN 蒙古 menggu 976
NL 荷兰 helan 31
PH 菲律宾 feilvbin 63
RU 俄罗斯 eluosi 7
SG 新加坡 xinjiapo 65
TH 泰国 taiguo 66
TR 土耳其 tuerqi 90
US 美国 meiguo 1
VN 越南 yuenan 84
ZA 南非 nanfei 27`

export const countries = list.split('\n').map(line => {
  const [countryCode, countryName, countryPinyin, phoneCode] = line.split(' ')
  return { countryCode, countryName, countryPinyin, phoneCode }
})
