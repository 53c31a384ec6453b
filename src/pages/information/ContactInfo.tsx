import { Linking, ScrollView, View } from 'react-native'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { isNative } from '@/platform/flags'
import { Card, type CardField } from '@/shared/cards/Card'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { companies, groups } from './companies'

/** Contact details of the group's companies; `type` selects one. */
export default function ContactInfo() {
  const { type } = useParams('ContactInfo')
  const selected = type && cards.find(({ title }) => title.includes(type))
  return (
    <PageWrapper title="联系我们">
      <ScrollView contentContainerStyle={{ paddingBottom: 12 }}>
        {(selected ? [selected] : cards).map(card => (
          <Card key={card.title} {...card} />
        ))}
      </ScrollView>
    </PageWrapper>
  )
}

/** Only phones can call. */
const call = (number: string) => () => {
  if (isNative) Linking.openURL(`tel:${number}`).catch(() => {})
}

type Member = { name: string; address: string; tel: string }

const MemberCompany = ({ member: { name, address, tel }, isLast }: { member: Member; isLast: boolean }) => (
  <View style={[styles.member, !isLast && styles.line]}>
    <Text style={texts.body}>{name}</Text>
    <Text style={styles.small}>地址: {address || '-'}</Text>
    {tel ? (
      <Pressable onPress={call(tel)}>
        <Text style={styles.small}>联系方式: {tel}</Text>
      </Pressable>
    ) : (
      <Text style={styles.small}>联系方式: -</Text>
    )}
  </View>
)

const cards: { title: string; fields: CardField[] }[] = [
  ...companies.map(({ title, address, hotline, abroad, site }) => ({
    title,
    fields: [
      { label: '地址', value: address },
      { label: '全国免费服务热线', value: hotline, onRightPress: call(hotline) },
      { label: '国际业务服务热线', value: abroad, onRightPress: call(abroad) },
      { label: '网址', value: site },
    ],
  })),
  ...groups.map(({ title, members }) => ({
    title,
    fields: members.map((member, index) => ({
      render: <MemberCompany member={member} isLast={index === members.length - 1} />,
    })),
  })),
]

const styles = createStyle({
  member: { gap: 4, paddingVertical: 8 },
  line: { borderBottomWidth: 1, borderColor: '$colorBorder' },
  small: { fontSize: 12, lineHeight: 18, color: '$colorTextAssist' },
})
