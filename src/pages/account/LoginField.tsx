import { type ReactNode, useState } from 'react'
import { useIntl } from '@/core/intl'
import { Form } from '@/kit/Form/Form'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Icon } from '@/shared/pictures/Icon'
import { type FieldKind, type FieldTexts, inputOf, rulesOf } from './fieldRules'

type Props = {
  kind: FieldKind
  texts: FieldTexts
  /** Where the form keeps the value; by its kind unless it holds two of one kind. */
  name?: string
  /** At the end of the row: the captcha's picture, the button that sends the code. */
  extra?: ReactNode
  /** No line below. */
  last?: boolean
}

/** One line of the account's forms, named by its hint. What is typed as a password can be looked at. */
export function LoginField({ kind, texts, name = kind, extra, last }: Props) {
  const { formatMessage } = useIntl()
  const [isHidden, setHidden] = useState(true)
  const isPassword = kind === 'password'
  const eye = (
    <Pressable label={isHidden ? '显示密码' : '隐藏密码'} style={styles.eye} onPress={() => setHidden(!isHidden)}>
      <Icon type={isHidden ? 'hidden' : 'visible'} style={styles.icon} />
    </Pressable>
  )
  return (
    <Form.Field
      name={name}
      rules={rulesOf(kind, texts)}
      fieldProps={{
        ...inputOf[kind],
        placeholder: formatMessage(texts.hint),
        alignment: 'left',
        secureTextEntry: isPassword && isHidden,
        extra: isPassword ? eye : extra,
        inputStyle: styles.input,
        style: [styles.field, !last && styles.line],
      }}
    />
  )
}

const styles = createStyle({
  field: { height: 56, marginHorizontal: 12, paddingHorizontal: 0, paddingVertical: 0 },
  line: { borderBottomWidth: 1, borderColor: '$colorBorder' },
  input: { height: 32, marginLeft: 0, fontSize: 16 },
  eye: { width: 44, height: 44, marginRight: -11, alignItems: 'center', justifyContent: 'center' },
  icon: { color: '$colorIconBase' },
})
