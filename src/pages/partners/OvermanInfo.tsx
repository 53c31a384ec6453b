import { useState } from 'react'
import { RecordPage, type RecordSection } from '@/shared/cards/RecordPage'
import { useOptions } from '@/shared/dialogs/useOptions'
import { useDraft } from '@/shared/forms/useDraft'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useRecord } from '@/shared/reading/useRecord'
import { OvermanForm } from './OvermanForm'
import { type ForemanProfile, getDetail, searchEntiy } from './service'

/** Profile of a foreman or private buyer: dealers and service areas. */
export default function OvermanInfo() {
  const profile = useRecord({ getData: getDetail })
  const dealers = useOptions(searchEntiy)
  const [entered, updateDraft] = useDraft<ForemanProfile>()
  // Continues editing after the user had to sign in again.
  const [isEditing, setEditing] = useState(Object.keys(entered).length > 0)
  if (isEditing && profile.data) {
    return (
      <PageWrapper title="工长信息">
        <OvermanForm profile={{ ...profile.data, ...entered }} onChange={updateDraft} />
      </PageWrapper>
    )
  }
  const nameOf = (id?: number) => dealers.data?.find(({ value }) => value === id)?.label
  return (
    <RecordPage
      title="工长信息"
      of={profile}
      emptyLabel="暂无工长信息"
      sections={known => sectionsOf(known, nameOf)}
      foot={() => ({ label: '编辑', press: () => setEditing(true) })}
    />
  )
}

function sectionsOf(profile: ForemanProfile, nameOf: (dealerId?: number) => string | undefined) {
  const section = (title: string, facts: readonly (readonly [string, string?])[]): RecordSection<ForemanProfile> => ({
    title,
    rows: facts.map(([label, value]) => ({ label, value: () => value })),
  })
  const relations = (profile.dealerForemanRelationList ?? []).flatMap(({ source, serviceAreaList = [] }, index) => [
    section(`经销商${index + 1}`, [
      ['所属经销商', nameOf(source?.id)],
      ['所属经销商状态', source?.entityStatus === 'ENABLED' ? '启用' : '禁用'],
    ]),
    ...serviceAreaList.map(({ district, detailAddress, contactName, contactPhone }, position) =>
      section(`服务区域${position + 1}`, [
        ['服务区域', district?.districtFullName?.replaceAll('/', ' ')],
        ['详细地址', detailAddress],
        ['联系人', contactName],
        ['联系人电话', contactPhone],
      ]),
    ),
  ])
  const { personName, personPhone } = profile
  return [section('工长信息', [['工长名称', personName], ['工长手机号', personPhone]]), ...relations] // biome-ignore format: two facts
}
