import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import type { User } from '@/core/commonData'
import { messagesUnder, useIntl } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { DatePicker } from '@/kit/Picker/DatePicker'
import { Picker } from '@/kit/Picker/Picker'
import { Pressable } from '@/kit/Pressable'
import { createStyle, themes } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Toast } from '@/kit/Toast'
import { texts } from '@/kit/texts'
import { Upload } from '@/kit/Upload/Upload'
import type { UploadFile } from '@/kit/Upload/uploadFile'
import { showUserChanges, updateUserInfo } from '@/pages/account/service'
import { PlimClipboard } from '@/shared/cards/PlimClipboard'
import { UserAvatar } from '@/shared/cards/UserAvatar'
import { uploadImage } from '@/shared/files/uploadImage'
import { onUploadError } from '@/shared/files/uploads'
import { Sending } from '@/shared/page/Sending'
import { SignedInPage } from '@/shared/page/SignedInPage'
import { Icon } from '@/shared/pictures/Icon'
import { useAction } from '@/shared/reading/useAction'
import { formatDate } from '@/vocabulary/dates'

const text = messagesUnder('user.userInfo')

/** The user's profile. Each change is saved immediately, and updates all pages. */
export default function UserInfo() {
  const { formatMessage } = useIntl()
  return <SignedInPage title={formatMessage(text('userInfo', '个人资料'))}>{user => <Profile user={user} />}</SignedInPage>
}

type Changes = { avatar?: string; extra?: { birthday: string; gender?: number } }

function Profile({ user }: { user: User & { id: number } }) {
  const { formatMessage } = useIntl()
  const { birthday = '', gender } = user.extra ?? {}
  // Resets a picker to the saved value after a failure.
  const [failures, setFailures] = useState(0)

  const save = useAction(async (changes: Changes) => {
    try {
      await updateUserInfo(changes)
    } catch (error) {
      setFailures(count => count + 1)
      throw error
    }
    await showUserChanges(changes)
    Toast.success(formatMessage(text('updateCompleted', '更新成功')), 2)
  })
  const changeAvatar = useAction(async (files: UploadFile[]) => {
    const [picture] = await uploadImage(files)
    if (picture) await save.run({ avatar: picture.url })
  })
  const genders = [text('secret', '保密'), text('man', '男'), text('woman', '女')].map(name => formatMessage(name))
  const genderName = gender === undefined ? undefined : genders[gender]

  return (
    <View style={styles.card}>
      <Row label={formatMessage(text('avatar', '头像'))}>
        <Upload
          label="更换头像"
          mediaType="photo"
          quality={0.7}
          limit={2}
          style={styles.picture}
          onUpload={files => void changeAvatar.run(files)}
          // Waits until the browser's file dialog has closed.
          onError={error => setTimeout(() => onUploadError(error), 300)}
        >
          <UserAvatar src={user.avatar} size={40} />
          {arrow}
        </Upload>
      </Row>
      <ChoiceRow
        label={formatMessage(text('nickname', '昵称'))}
        value={user.nickname || user.mobile}
        onPress={() => NavigationService.navigate('UpdateName')}
      />
      <DatePicker
        key={`birthday ${failures}`}
        mode="date"
        title={formatMessage(text('birthday', '生日'))}
        value={dayOf(birthday) ?? new Date(1990, 0, 1)}
        maxDate={new Date()}
        onConfirm={day => save.run({ extra: { birthday: formatDate(day, 'day'), gender } })}
      >
        <ChoiceRow label={formatMessage(text('birthday', '生日'))} value={formatDay(birthday)} />
      </DatePicker>
      <Picker
        key={`gender ${failures}`}
        title={formatMessage(text('sex', '性别'))}
        data={[genders]}
        value={genderName ? [genderName] : undefined}
        onConfirm={([name]) => save.run({ extra: { birthday, gender: Math.max(genders.indexOf(String(name)), 0) } })}
      >
        <ChoiceRow label={formatMessage(text('sex', '性别'))} value={genderName} />
      </Picker>
      <Row label={formatMessage({ id: 'user.userInfo.inviteCode', defaultMessage: '邀请码' })}>
        <Text style={styles.value}>{user.id}</Text>
        <PlimClipboard text={String(user.id)}>
          <Text style={styles.copy}>{formatMessage({ id: 'user.userInfo.copy', defaultMessage: '复制' })}</Text>
        </PlimClipboard>
      </Row>
      <Sending visible={changeAvatar.busy || save.busy} hasSpinner />
    </View>
  )
}

const Row = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    {children}
  </View>
)

type ChoiceRowProps = { label: string; value?: string; onPress?: () => void }

/** Row that opens a picker for its value. */
function ChoiceRow({ label, value, onPress }: ChoiceRowProps) {
  const { formatMessage } = useIntl()
  const shown = value || formatMessage(text('pleaseChoose', '请选择'))
  return (
    <Pressable label={`${label}：${shown}`} onPress={() => onPress?.()}>
      <Row label={label}>
        <Text numberOfLines={1} style={[styles.value, !value && styles.hint]}>
          {shown}
        </Text>
        {arrow}
      </Row>
    </Pressable>
  )
}

const arrow = <Icon type="right" size={15} color={themes.$colorIconAssist} />

/** Dates are transmitted as "1988-06-18", and do not depend on the time zone. */
function partsOf(day: string) {
  const [year, month, date] = day.split('-').map(Number)
  return year && month && date ? { year, month, date } : undefined
}

function dayOf(day: string) {
  const parts = partsOf(day)
  return parts && new Date(parts.year, parts.month - 1, parts.date)
}

function formatDay(day: string) {
  const parts = partsOf(day)
  return parts && `${parts.year}年 ${parts.month}月 ${parts.date}日`
}

const styles = createStyle({
  card: { margin: 12, marginTop: 8, borderRadius: '$radius_common', overflow: 'hidden', backgroundColor: '$white' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 56, marginHorizontal: 12 },
  label: { ...texts.body, flexGrow: 1, flexShrink: 0 },
  picture: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  value: { ...texts.body, flexShrink: 1, color: '$colorBtnText' },
  hint: { color: '$colorTextPlaceholder' },
  copy: { ...texts.body, paddingLeft: 8, color: '$primaryColor' },
})
