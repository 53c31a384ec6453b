import { useRef } from 'react'
import { View } from 'react-native'
import { type Translatable, useTranslate } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { Dimmable } from '@/kit/Dimmable'
import { ignoreLastTap } from '@/kit/quickTaps'
import { createStyle } from '@/kit/style'
import { Toast } from '@/kit/Toast'
import { confirm } from '@/shared/dialogs/dialogs'
import { FooterBackground } from '@/shared/page/FooterBackground'
import { refetchOlderThan } from '@/shared/reading/queryClient'
import { useAction } from '@/shared/reading/useAction'

/** An action on a record, declared by its page. */
export type Action = {
  label: Translatable
  /** main: the primary button. over: no longer possible; pressing it explains why. */
  look?: 'main' | 'over'
  press: () => unknown
  /** The action is hidden if this is given and falsy. */
  when?: unknown
  disabled?: boolean
}

type Props = {
  actions: readonly Action[]
  /** line: the smaller buttons of a single row. */
  rank?: 'card' | 'line'
}

/** The action buttons of a record. All are blocked while one is running. */
export function ActionRow({ actions, rank = 'card' }: Props) {
  const translate = useTranslate()
  const start = useRef(0)
  const run = useAction(async (action: Action) => {
    start.current = performance.now()
    await action.press()
  })
  const shown = actions.filter(isShown)
  if (!shown.length) return null
  return (
    <Dimmable isDimmed={run.busy} style={styles.row}>
      {shown.map(action => (
        <Button
          key={translate(action.label)}
          rank={rank}
          type={action.look === 'main' ? 'primary' : 'default'}
          disabled={action.disabled}
          style={[rank === 'card' && styles.button, action.look === 'over' && styles.over]}
          textStyle={action.look === 'over' && styles.overText}
          onPress={() => (run.busy ? ignoreLastTap(start.current) : run.run(action))}
        >
          {translate(action.label)}
        </Button>
      ))}
    </Dimmable>
  )
}

/** The same buttons in a fixed footer of the record's page. */
export const ActionBar = ({ actions }: Pick<Props, 'actions'>) =>
  actions.some(isShown) && (
    <View style={styles.bar}>
      <FooterBackground />
      <ActionRow actions={actions} />
    </View>
  )

const isShown = (action: Action) => !('when' in action) || !!action.when

type Change = {
  /** A confirmation dialog: its title, or title and text. */
  ask?: string | readonly [title: string, remark: string]
  send: () => Promise<unknown>
  /** A success message. */
  done?: string
  /** Refetches the record, whether or not the change succeeded. */
  reread: () => unknown
}

/**
 * Changes a record: asks for confirmation, sends and refetches.
 *
 *     press: () => change({ ask: '确定删除吗？', send: () => remove(id), reread: refresh })
 */
export async function change({ ask, send, done, reread }: Change) {
  const [title, remark] = [ask].flat()
  if (title && !(await confirm(title, remark))) return
  const page = NavigationService.getCurrentNav()?.key
  try {
    await send()
    if (done) Toast.success(done)
  } finally {
    // The user may have moved on to a page that shows the record, too.
    if (NavigationService.getCurrentNav()?.key !== page) void refetchOlderThan(0)
    await reread()
  }
}

const styles = createStyle({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 8, marginTop: 12 },
  bar: {
    paddingHorizontal: 12,
    paddingBottom: 12,
    backgroundColor: '$white',
    boxShadow: '0 -2px 8px rgba(0, 0, 0, .05)',
  },
  button: { minWidth: 76, paddingHorizontal: 12 },
  over: { borderColor: '#ccc', backgroundColor: '#f6f6f6' },
  overText: { color: '#ccc' },
})
