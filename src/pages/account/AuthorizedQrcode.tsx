import { useEffect } from 'react'
import { View } from 'react-native'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { Sending } from '@/shared/page/Sending'
import { useLeave } from '@/shared/page/useLeave'
import { useParams } from '@/shared/page/useParams'
import { Icon } from '@/shared/pictures/Icon'
import { useAction } from '@/shared/reading/useAction'
import { authorizeComputer, refuseComputer, resolveCode } from './service'

/** Confirms the sign-in on a computer whose QR code the user has scanned. */
export default function AuthorizedQrcode() {
  const leave = useLeave()
  const { uid = '' } = useParams('AuthorizedQrcode')
  useEffect(() => {
    // Tells the computer that its code was scanned. A failure has no consequences here.
    if (uid) resolveCode(uid).catch(() => {})
  }, [uid])

  const sendAnswer = useAction(async (send: (uid: string) => Promise<unknown>) => {
    await send(uid)
    leave()
  })
  return (
    <PageWrapper title="扫码登录">
      <View style={styles.content}>
        <Icon type="computer" width={80} height={70} style={styles.picture} />
        <Text style={styles.question}>账号电脑端登录确认</Text>
        <Button type="primary" rank="page" onPress={() => sendAnswer.run(authorizeComputer)}>
          确认登录电脑端
        </Button>
        <Button rank="page" textStyle={styles.refuse} onPress={() => sendAnswer.run(refuseComputer)}>
          取消登录
        </Button>
      </View>
      <Sending visible={sendAnswer.busy} hasSpinner />
    </PageWrapper>
  )
}

const styles = createStyle({
  content: { gap: 16, paddingHorizontal: 24 },
  picture: { alignSelf: 'center', marginTop: 64, color: '$colorIconBase' },
  question: { marginBottom: 32, fontSize: 16, lineHeight: 22, fontWeight: '600', textAlign: 'center', color: '$colorText' },
  refuse: { color: '$colorTextAssist' },
})
