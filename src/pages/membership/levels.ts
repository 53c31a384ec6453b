/** Condition for a level: a single figure, or a tree of them. */
export type LevelUpCondition = {
  left?: { displayName?: string; businessKey?: string }
  /** The required figure. */
  right?: { value?: number }
  /** The customer's figure minus the required one, so negative while something is missing. Undefined without a comparison. */
  difference?: number
  head?: LevelUpCondition
  tail?: LevelUpCondition
}

/** The conditions of a level in the form that the cards show. */
export type LevelConditions = { levelName?: string } & (
  | { kind: 'SINGLE'; name: string; value: number; difference?: number }
  | { kind: 'MULTI'; tasks: readonly Task[] }
  /** There are no conditions, or they are unknown. */
  | { kind?: undefined }
)
export type Task = { title: string; current?: string; isDone: boolean }

/** `levelName`: the next level according to the backend. */
export function levelConditionsOf(condition?: LevelUpCondition, levelName?: string): LevelConditions {
  if (!condition) return { levelName }
  if (!isLeaf(condition)) return { levelName, kind: 'MULTI', tasks: tasksBelow(condition) }
  return { levelName, kind: 'SINGLE', name: nameOf(condition), value: requiredOf(condition), difference: condition.difference }
}

/** The leaves of the tree, from left to right. */
const tasksBelow = ({ head, tail }: LevelUpCondition): Task[] =>
  [head, tail].flatMap(node => (node ? [...(isLeaf(node) ? [taskOf(node)] : []), ...tasksBelow(node)] : []))

function taskOf(leaf: LevelUpCondition): Task {
  const { difference } = leaf
  const name = nameOf(leaf)
  const value = requiredOf(leaf)
  return {
    title: `${name}${value}`,
    current: difference === undefined ? undefined : `${name}${value + difference}`,
    isDone: (difference ?? 0) >= 0,
  }
}

const isLeaf = ({ left, right }: LevelUpCondition) => !!left && !!right
const requiredOf = ({ right }: LevelUpCondition) => right?.value ?? 0
const nameOf = ({ left }: LevelUpCondition) => left?.displayName || figures[left?.businessKey ?? ''] || ''

const figures: Record<string, string | undefined> = {
  MAX_AMOUNT: '单笔最高消费金额',
  TRADE_TIMES: '消费金额',
  SUM_AMOUNT: '累计消费金额',
  SUM_EXPERIENCE: '成长值',
}
