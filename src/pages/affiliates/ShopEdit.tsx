import { messagesUnder, useIntl } from '@/core/intl'
import { createStyle, themes } from '@/kit/style'
import { Toast } from '@/kit/Toast'
import { Upload } from '@/kit/Upload/Upload'
import type { UploadFile } from '@/kit/Upload/uploadFile'
import { UserAvatar } from '@/shared/cards/UserAvatar'
import { uploadImage } from '@/shared/files/uploadImage'
import { onUploadError, UPLOAD_LIMIT_SIZE } from '@/shared/files/uploads'
import type { ControlProps } from '@/shared/forms/entries'
import { FormRow } from '@/shared/forms/FormRow'
import { type Entry, RecordForm } from '@/shared/forms/RecordForm'
import { Answer } from '@/shared/page/Answer'
import { PageSpinner } from '@/shared/page/PageSpinner'
import { SignedInPage } from '@/shared/page/SignedInPage'
import { useLeave } from '@/shared/page/useLeave'
import { Icon } from '@/shared/pictures/Icon'
import { useAction } from '@/shared/reading/useAction'
import { useRecord } from '@/shared/reading/useRecord'
import { getOwnShop, saveShop, type VirtualShop } from './service'

const t = messagesUnder('distribution.shopEdit')

/** Public details of an affiliate's shop. */
export default function ShopEdit() {
  return <SignedInPage title="店铺资料">{() => <ShopForm />}</SignedInPage>
}

function ShopForm() {
  const leave = useLeave()
  const { formatMessage } = useIntl()
  const shop = useRecord({ getData: getOwnShop })
  return (
    <Answer of={{ ...shop, data: shop.data?.id ? shop.data : undefined }} emptyLabel="您还没有店铺">
      {({ id, ...known }) => (
        <RecordForm<Omit<VirtualShop, 'id'>>
          entries={entries}
          initialValues={known}
          submitText={t('ok', '确认更新')}
          onSubmit={async values => {
            await saveShop({ ...values, id })
            Toast.success(formatMessage(t('success', '更新成功')), 2)
            leave()
          }}
        />
      )}
    </Answer>
  )
}

function LogoField({ value, onChange, hint, ...row }: ControlProps<string>) {
  const upload = useAction(async (files: UploadFile[]) => {
    const [picture] = await uploadImage(files)
    if (picture) onChange(picture.url)
  })
  return (
    <FormRow {...row}>
      <Upload
        label={`更换${row.label}`}
        mediaType="photo"
        quality={0.7}
        limit={UPLOAD_LIMIT_SIZE}
        style={styles.logo}
        onUpload={files => void upload.run(files)}
        // Waits until the browser's file dialog has closed.
        onError={error => setTimeout(() => onUploadError(error), 300)}
      >
        <UserAvatar src={value} size={40} borderRadius={4} />
        <Icon type="right" size={16} color={themes.$colorIconAssist} />
      </Upload>
      <PageSpinner visible={upload.busy} />
    </FormRow>
  )
}

const entries: Entry<Omit<VirtualShop, 'id'>>[] = [
  { name: 'logo', label: t('shopAvatar', '店铺头像'), kind: 'own', element: LogoField },
  {
    name: 'shopName',
    label: t('shopName', '店铺名称'),
    hint: t('noShopName', '暂未设置'),
    missing: t('shopNameRequire', '请设置店铺名称'),
    wrong: name => [...name].length > 10 && t('shopNameLimit', '店铺名称不能超过10个字符'),
  },
  {
    name: 'desc',
    label: t('shopDesc', '店铺描述'),
    hint: t('noShopDesc', '请输入20个字符以内的描述'),
    wrong: desc => [...desc].length > 20 && t('noShopDesc', '请输入20个字符以内的描述'),
  },
]

const styles = createStyle({
  logo: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingVertical: 8 },
})
