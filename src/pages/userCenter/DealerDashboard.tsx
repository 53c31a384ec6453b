import { type ReactNode, use, useState } from 'react'
import { View } from 'react-native'
import { Loading } from '@/kit/Loading'
import { Pressable } from '@/kit/Pressable'
import { ScreenWidth } from '@/kit/screen'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { Wrapper } from '@/kit/Wrapper'
import { Answer } from '@/shared/page/Answer'
import { Icon, type IconName } from '@/shared/pictures/Icon'
import { useRecord } from '@/shared/reading/useRecord'
import { DetailListModal } from './DetailListModal'
import { PeriodSlider } from './PeriodSlider'
import { getBillData, getPerformanceDone, getTradeAmtAndCount, type Period, type TradeTagSaleData } from './service'

/** A dealer's dashboard: sales, performance and debts. */
export const DealerDashboard = () => (
  <>
    <DataOverview />
    <PerformanceCard />
    <BillCard />
  </>
)

/** Sales by product group. A press on a figure lists the order lines behind it. */
function DataOverview() {
  const [period, setPeriod] = useState<Period>('ON_DAY')
  const [opened, setOpened] = useState<Opened>()
  const [isOpen, setOpen] = useState(false)
  const sales = useRecord({ getData: getTradeAmtAndCount, args: period })
  const open = (tag: TradeTagSaleData) => {
    const tagId = tag.tagId ?? tag.id
    if (tagId === undefined) return
    setOpened({ tagId, title: tag.tagName ?? '-' })
    setOpen(true)
  }
  return (
    <DashboardCard
      title="数据概览"
      switcher={
        <PeriodSlider label="数据概览周期" options={salesPeriods} value={period} firstItemWidth={100} onChange={setPeriod} />
      }
    >
      <Answer of={sales} skeleton={<Loading style={styles.waiting} />}>
        {({ tradeTagSaleAmtList = [], tradeTagSaleCountList = [] }) => (
          <>
            <Group title="销售额">
              {tradeTagSaleAmtList.map((tag, index) => (
                <Pressable key={index} style={styles.tile} pressedStyle={styles.held} onPress={() => open(tag)}>
                  <Icon type={tagIcons[tag.tagName ?? ''] ?? 'gengduo'} size={16} />
                  <Text style={texts.detail}>{tag.tagName || '-'}</Text>
                  <Figure {...tag} />
                </Pressable>
              ))}
            </Group>
            <Group title="销售量">
              {tradeTagSaleCountList.map((tag, index) => (
                <CountTile key={index} tag={tag} look={countStyles[index % 2]} onOpen={open} />
              ))}
            </Group>
          </>
        )}
      </Answer>
      <DetailListModal {...opened} visible={isOpen} statisticStrategy={period} onClose={() => setOpen(false)} />
    </DashboardCard>
  )
}

type Opened = { tagId: number; title: string }

const salesPeriods: readonly { label: string; value: Period }[] = [
  { label: '日统计(上一日)', value: 'ON_DAY' },
  { label: '月统计', value: 'ON_MONTH' },
  { label: '年统计', value: 'ON_YEAR' },
]

/** Pictures for known product groups. The backend defines the groups. */
const tagIcons: Record<string, IconName | undefined> = {
  石膏板: 'shigaoban',
  龙骨: 'longgu',
  粉料砂浆: 'fenliao',
  '石膏板+': 'a-shigaoban',
}

const Group = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.group}>
    <Text style={styles.groupTitle}>{title}</Text>
    <View style={styles.tiles}>{children}</View>
  </View>
)

const Figure = ({ value = 0, unitName, color }: TradeTagSaleData & { color?: string }) => (
  <Text style={[styles.figure, use(ScreenWidth) <= 350 && styles.smallFigure, !!color && { color }]}>
    {value}
    <Text style={styles.unit}>{unitName}</Text>
  </Text>
)

type CountTileProps = {
  tag: TradeTagSaleData
  look?: { figure: string; ground: string }
  onOpen: (tag: TradeTagSaleData) => void
}

/** A product group with its subgroups. Each of them can be opened. */
const CountTile = ({ tag, look, onOpen }: CountTileProps) => (
  <View style={[styles.tile, styles.countTile]}>
    <Pressable style={styles.count} pressedStyle={styles.held} onPress={() => onOpen(tag)}>
      <Text style={texts.detail}>{tag.tagName || '-'}</Text>
      <Figure {...tag} color={look?.figure} />
    </Pressable>
    {tag.childTradeTagSaleDataList?.map((child, index) => (
      <Pressable key={index} pressedStyle={styles.held} neighbours={['top', 'bottom']} onPress={() => onOpen(child)}>
        <Wrapper start={look?.ground ?? '#FFF'} end="#FFF" style={styles.line}>
          <Text numberOfLines={1} style={styles.lineName}>
            {child.tagName || '-'}
          </Text>
          <Text style={texts.detail}>{child.value ?? 0}</Text>
        </Wrapper>
      </Pressable>
    ))}
  </View>
)

const countStyles = [
  { figure: '#4892FD', ground: '#ECF6FC' },
  { figure: '#F79F28', ground: '#FCF8EC' },
]

function PerformanceCard() {
  const performance = useRecord({ getData: getPerformanceDone })
  return (
    <DashboardCard title="业绩完成">
      <Answer of={performance} skeleton={<Loading style={styles.shortly} />}>
        {({ yearRebateDoneRate = 0, monthPromoteCount = 0 }) => (
          <View style={styles.halves}>
            <Half icon="fanli" label="年度返利完成率" value={yearRebateDoneRate} unitName="%" />
            <Half icon="cuxiao" label="月度促销" value={monthPromoteCount} />
          </View>
        )}
      </Answer>
    </DashboardCard>
  )
}

function BillCard() {
  const [period, setPeriod] = useState<Period>('ON_MONTH')
  const bill = useRecord({ getData: getBillData, args: period })
  return (
    <DashboardCard
      title="账单管理"
      switcher={<PeriodSlider label="账单周期" options={billPeriods} value={period} onChange={setPeriod} />}
    >
      <Answer of={bill} skeleton={<Loading style={styles.shortly} />}>
        {({ needPayAmt = 0, paidAmt = 0, amtUnitName }) => (
          <View style={styles.halves}>
            <Half label="应付金额" value={needPayAmt} unitName={amtUnitName} />
            <View style={styles.divider} />
            <Half label="已付金额" value={paidAmt} unitName={amtUnitName} />
          </View>
        )}
      </Answer>
    </DashboardCard>
  )
}

const billPeriods: readonly { label: string; value: Period }[] = [
  { label: '月统计', value: 'ON_MONTH' },
  { label: '总计', value: 'ON_TOTAL' },
]

const Half = ({ icon, label, ...figure }: { icon?: IconName; label: string; value: number; unitName?: string }) => (
  <View style={styles.half}>
    {icon && <Icon type={icon} size={16} />}
    <Text style={texts.detail}>{label}</Text>
    <Figure {...figure} />
  </View>
)

const DashboardCard = ({ title, switcher, children }: { title: string; switcher?: ReactNode; children: ReactNode }) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Text accessibilityRole="header" style={texts.strong}>
        {title}
      </Text>
      {switcher}
    </View>
    {children}
  </View>
)

const styles = createStyle({
  card: { gap: 12, marginTop: 12, marginHorizontal: 12, padding: 15, borderRadius: 8, backgroundColor: '$white' },
  // On the smallest phones the periods wrap below the title.
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  waiting: { height: 420 },
  shortly: { height: 46 },
  group: { gap: 8, padding: 8, borderRadius: 8, backgroundColor: '$lightGrayBackground' },
  groupTitle: texts.detail,
  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8 },
  tile: { width: '48%', gap: 8, padding: 8, borderRadius: 8, backgroundColor: '$white' },
  held: { opacity: 0.7 },
  figure: { fontSize: 18, lineHeight: 24, fontWeight: '600', color: '$colorText' },
  // Fits eight digits into half the width of the smallest phones.
  smallFigure: { fontSize: 15 },
  unit: { fontSize: 12, fontWeight: '400', color: '$colorTextNote' },
  countTile: { gap: 3 },
  count: { alignItems: 'center', gap: 4, paddingBottom: 5 },
  line: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: 4,
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 4,
  },
  lineName: { ...texts.detail, flexShrink: 1 },
  halves: { flexDirection: 'row', alignItems: 'center' },
  half: { flex: 1, alignItems: 'center', gap: 4 },
  divider: { width: 1, height: 42, backgroundColor: '$colorBorder' },
})
