import type { ComponentProps } from 'react'
import { ScrollView, View } from 'react-native'
import { Button } from '@/kit/Button'
import type { InputProps } from '@/kit/Input/Input'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { texts } from '@/kit/texts'
import type { Field } from '@/shared/forms/entries'
import { FieldControl } from '@/shared/forms/FieldControl'
import { LabelWidth } from '@/shared/forms/FormRow'
import { widthOf } from '@/shared/forms/fieldValues'
import { telephone } from '@/shared/forms/keyboards'
import { PageFoot } from '@/shared/page/PageFoot'
import { useLeave } from '@/shared/page/useLeave'
import { useAction } from '@/shared/reading/useAction'
import type { RegionAddress } from '@/vocabulary/addresses'
import { MOBILE_NUMBER_REG } from '@/vocabulary/patterns'
import { type DealerForemanRelation, type ForemanProfile, type ServiceArea, searchEntiy, updateFrontForemanInfo } from './service'

const mostDealers = 10

type Props = { profile: ForemanProfile; onChange: (change: Partial<ForemanProfile>) => void }

/** Edits a foreman's profile: dealers, service areas and contacts. */
export function OvermanForm({ profile, onChange }: Props) {
  const leave = useLeave()
  const { personName = '', personPhone = '', dealerForemanRelationList: relations = [] } = profile
  const change = (dealerForemanRelationList: DealerForemanRelation[]) => onChange({ dealerForemanRelationList })
  const save = useAction(async () => {
    const fault = faultIn(profile)
    if (fault) return Toast.info(fault)
    await updateFrontForemanInfo(profile)
    Toast.success('保存成功')
    leave()
  })
  return (
    <LabelWidth value={widthOf(['联系人电话'])}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.cards}>
        <View style={styles.card}>
          <Title text="工长信息" />
          <Line label="工长名称" isRequired value={personName} onChange={name => onChange({ personName: name })} />
          <Line
            label="工长手机号"
            kind="phone"
            isRequired
            value={personPhone}
            onChange={phone => onChange({ personPhone: phone })}
          />
        </View>
        {relations.map((relation, index) => (
          <Relation
            key={index}
            title={`经销商${index + 1}`}
            relation={relation}
            onChange={next => change(replaceAt(relations, index, next))}
            onRemove={index ? () => change(removeAt(relations, index)) : undefined}
          />
        ))}
        {relations.length < mostDealers && (
          <Button rank="card" style={styles.add} onPress={() => change([...relations, { source: {}, serviceAreaList: [] }])}>
            添加经销商
          </Button>
        )}
      </ScrollView>
      <PageFoot buttons={[{ label: '保存', busy: save.busy, press: () => save.run() }]} />
    </LabelWidth>
  )
}

const replaceAt = <Row,>(rows: Row[], index: number, next: Row) => rows.map((row, at) => (at === index ? next : row))
const removeAt = <Row,>(rows: Row[], index: number) => rows.filter((_, at) => at !== index)

function faultIn({ personName, personPhone = '', dealerForemanRelationList = [] }: ForemanProfile) {
  if (!personName?.trim()) return '请输入工长名称'
  if (/\d/.test(personName)) return '名字不可包含数字'
  if (!personPhone) return '请输入工长手机号'
  if (!MOBILE_NUMBER_REG.test(personPhone)) return '请输入正确的手机号'
  return dealerForemanRelationList.some(({ source }) => !source?.id) && '请选择所属经销商名称'
}

type RelationProps = {
  title: string
  relation: DealerForemanRelation
  onChange: (relation: DealerForemanRelation) => void
  onRemove?: () => void
}

function Relation({ title, relation, onChange, onRemove }: RelationProps) {
  const { source, serviceAreaList: areas = [] } = relation
  const change = (serviceAreaList: ServiceArea[]) => onChange({ ...relation, serviceAreaList })
  return (
    <View style={styles.card}>
      <Title text={title} remove="移除经销商" onRemove={onRemove} />
      <Row
        field={dealer}
        label="所属经销商"
        hint="请选择"
        isRequired
        value={source?.id}
        onChange={id => onChange({ ...relation, source: { ...source, id } })}
      />
      {areas.map((area, index) => (
        <Area
          key={index}
          title={`服务区域${index + 1}`}
          area={area}
          onChange={next => change(replaceAt(areas, index, { ...area, ...next }))}
          onRemove={() => change(removeAt(areas, index))}
        />
      ))}
      <Button
        rank="line"
        style={styles.add}
        onPress={() => change([...areas, { detailAddress: '', contactPhone: '', contactName: '', district: {} }])}
      >
        新增服务区域
      </Button>
    </View>
  )
}

type AreaProps = { title: string; area: ServiceArea; onChange: (change: Partial<ServiceArea>) => void; onRemove: () => void }

const Area = ({ title, area, onChange, onRemove }: AreaProps) => (
  <View>
    <Title text={title} remove="移除" onRemove={onRemove} />
    <Row
      field={city}
      label="服务区域"
      hint="请选择所在地区"
      value={regionOf(area)}
      onChange={({ province, cityId, city: districtName }: RegionAddress) =>
        onChange({ district: { id: cityId, districtName, districtFullName: `${province}/${districtName}` } })
      }
    />
    <Line label="详细地址" value={area.detailAddress} onChange={detailAddress => onChange({ detailAddress })} />
    <Line label="联系人" value={area.contactName} onChange={contactName => onChange({ contactName })} />
    <Line label="联系人电话" input={telephone} value={area.contactPhone} onChange={contactPhone => onChange({ contactPhone })} />
  </View>
)

/** The backend only stores the city. Its id starts with that of the province. */
function regionOf({ district = {} }: ServiceArea): Partial<RegionAddress> | undefined {
  const { id, districtName, districtFullName = '' } = district
  if (!id) return undefined
  const provinceId = Math.floor(Number(id) / 10000) * 10000
  return { provinceId, cityId: id, province: districtFullName.split('/')[0], city: districtName }
}

const dealer: Field<{ dealer: number }> = { name: 'dealer', kind: 'choice', options: searchEntiy }
const city: Field<{ city: Partial<RegionAddress> }> = { name: 'city', kind: 'region', level: 2 }

const Row = (props: ComponentProps<typeof FieldControl>) => (
  <View style={styles.row}>
    <FieldControl {...props} />
  </View>
)

type LineProps = {
  label: string
  kind?: 'phone'
  input?: InputProps
  isRequired?: boolean
  value?: string
  onChange: (text: string) => void
}

const Line = ({ kind, input, label, value = '', onChange, isRequired }: LineProps) => (
  <Row
    field={{ name: 'line', kind, input }}
    label={label}
    hint={`请输入${label}`}
    isRequired={isRequired}
    value={value}
    onChange={onChange}
  />
)

const Title = ({ text, remove = '', onRemove }: { text: string; remove?: string; onRemove?: () => void }) => (
  <View style={styles.head}>
    <Text accessibilityRole="header" style={styles.title}>
      {text}
    </Text>
    {onRemove && (
      <Pressable label={`${remove}：${text}`} onPress={() => onRemove()}>
        <Text style={styles.remove}>{remove}</Text>
      </Pressable>
    )}
  </View>
)

const styles = createStyle({
  cards: { gap: 12, padding: 12 },
  card: { paddingBottom: 12, borderRadius: '$radius_common', backgroundColor: '$white' },
  head: { flexDirection: 'row', alignItems: 'center', height: 44, paddingHorizontal: 12 },
  title: { ...texts.title, flex: 1 },
  remove: { ...texts.body, color: '$primaryColor' },
  row: { borderTopWidth: 1, borderColor: '$lightGrayBorder' },
  add: { alignSelf: 'center', marginTop: 12 },
})
