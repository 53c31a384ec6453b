import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { Wrapper } from '@/kit/Wrapper'

/** Badge for an active paid membership. */
export const VipMark = () => (
  <Wrapper start="#FAF0BE" end="#F2DC8A" style={styles.mark}>
    <Text accessibilityLabel="付费会员" style={styles.text}>
      VIP
    </Text>
  </Wrapper>
)

const styles = createStyle({
  mark: { width: 29, height: 16, alignItems: 'center', justifyContent: 'center', borderRadius: 4 },
  text: { fontSize: 10, lineHeight: 14, fontWeight: '600', color: '#4A3A12' },
})
