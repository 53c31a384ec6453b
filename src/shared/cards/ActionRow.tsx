import { View } from 'react-native'
import { useWords, type Words } from '@/core/intl'
import { NavigationService } from '@/core/navigation'
import { Button } from '@/kit/Button'
import { createStyle } from '@/kit/style'
import { Toast } from '@/kit/Toast'
import { confirm } from '@/shared/dialogs/dialogs'
import { UnderFoot } from '@/shared/page/UnderFoot'
import { renew } from '@/shared/reading/queryClient'
import { useAction } from '@/shared/reading/useAction'

/** Something that can be done about a record, as its page declares it. */
export type Action = {
  label: Words
  /** main: what most people come for, filled. over: it can no longer be done, and a press says why. */
  look?: 'main' | 'over'
  press: () => unknown
  /** Left out where it does not hold. */
  when?: unknown
  disabled?: boolean
}

type Props = {
  actions: readonly Action[]
  /** line: they belong to one row of the record. */
  rank?: 'card' | 'line'
}

/** The buttons under a record. Until one is done with, the others wait. */
export function ActionRow({ actions, rank = 'card' }: Props) {
  const words = useWords()
  const run = useAction(async (action: Action) => void (await action.press()))
  const shown = actions.filter(isShown)
  if (!shown.length) return null
  return (
    <View style={[styles.row, run.busy && styles.busy]} aria-busy={run.busy}>
      {shown.map(action => (
        <Button
          key={words(action.label)}
          rank={rank}
          type={action.look === 'main' ? 'primary' : 'default'}
          disabled={action.disabled}
          style={[rank === 'card' && styles.button, action.look === 'over' && styles.over]}
          textStyle={action.look === 'over' && styles.overText}
          onPress={() => run.run(action)}
        >
          {words(action.label)}
        </Button>
      ))}
    </View>
  )
}

/** The same at the foot of the record's own page, in reach however long the page is. */
export const ActionBar = ({ actions }: Pick<Props, 'actions'>) =>
  actions.some(isShown) && (
    <View style={styles.bar}>
      <UnderFoot />
      <ActionRow actions={actions} />
    </View>
  )

const isShown = (action: Action) => !('when' in action) || !!action.when

type Change = {
  /** Asked first: a question, or a question and what it means. */
  ask?: string | readonly [title: string, remark: string]
  send: () => Promise<unknown>
  /** Said when it has worked. */
  done?: string
  /** Whatever comes of it, the page then shows the record as the mall has it. */
  reread: () => unknown
}

/** What a press does to a record of the mall: `press: () => change({ ask: '确定删除吗？', send: () => remove(id), reread: refresh })`. */
export async function change({ ask, send, done, reread }: Change) {
  const [title, remark] = [ask].flat()
  if (title && !(await confirm(title, remark))) return
  const page = NavigationService.getCurrentNav()?.key
  try {
    await send()
    if (done) Toast.success(done)
  } finally {
    // Where he has gone meanwhile the record may be in view as well.
    if (NavigationService.getCurrentNav()?.key !== page) void renew(0)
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
  busy: { opacity: 0.5 },
  button: { minWidth: 76, paddingHorizontal: 12 },
  over: { borderColor: '#ccc', backgroundColor: '#f6f6f6' },
  overText: { color: '#ccc' },
})
