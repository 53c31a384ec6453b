import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { useIntl } from '@/core/intl'
import { Loading } from '@/kit/Loading'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { texts } from '@/kit/texts'
import { CommonModal } from '@/shared/dialogs/CommonModal'
import { Answer } from '@/shared/page/Answer'
import { Icon } from '@/shared/pictures/Icon'
import type { LevelConditions } from './levels'

type Props = {
  visible: boolean
  onClose: () => void
  of: ComponentProps<typeof Answer<LevelConditions>>['of']
  /** The level that the conditions lead to. */
  levelName?: string
  /** The customer has not reached the level yet, so the progress is shown as well. */
  isNotReached?: boolean
}

/** The conditions of a level, and which of them are met. */
export function UpCondition({ visible, onClose, of, levelName = '', isNotReached = false }: Props) {
  const { formatMessage } = useIntl()
  const reach = formatMessage({ id: 'user.member.Reach', defaultMessage: '达成' })
  const conditions = formatMessage({ id: 'user.member.conditionsOf', defaultMessage: '的条件' })
  return (
    <CommonModal
      visible={visible}
      title={`${reach}${levelName}${conditions}`}
      style={styles.sheet}
      footerProps={{ btnText: formatMessage({ id: 'user.member.IKnow', defaultMessage: '我知道了' }), onPress: onClose }}
      onClose={onClose}
    >
      <Answer of={of} skeleton={<Loading style={styles.waiting} />}>
        {wayUp =>
          wayUp.kind === 'MULTI' ? (
            wayUp.tasks.map(({ title, current, isDone }, index) => (
              <View key={index} style={[styles.task, index > 0 && styles.line]}>
                <View style={styles.row}>
                  <Text style={styles.title}>{title}</Text>
                  {isDone && (
                    <View role="img" aria-label="已达成">
                      <Icon type="icon-finish" size={20} color="#CC342C" />
                    </View>
                  )}
                </View>
                {isNotReached && !!current && <Text style={texts.note}>{current}</Text>}
              </View>
            ))
          ) : (
            <Text style={styles.nothing}>暂无升级条件</Text>
          )
        }
      </Answer>
    </CommonModal>
  )
}

const styles = createStyle({
  sheet: { height: 534, maxHeight: '90%' },
  waiting: { height: 160 },
  nothing: { ...texts.note, paddingVertical: 48, textAlign: 'center' },
  task: { gap: 4, paddingVertical: 14, paddingHorizontal: 4 },
  line: { borderTopWidth: 1, borderColor: '$lightGrayBorder' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { ...texts.body, flex: 1 },
})
