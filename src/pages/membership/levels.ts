/** What it takes to reach a level: one figure, or a tree of them. */
export type LevelUpCondition = {
  left?: { displayName?: string; businessKey?: string }
  /** The required figure. */
  right?: { value?: number }
  /** How far the customer is above it; negative while something is missing. Only where the mall has compared. */
  difference?: number
  head?: LevelUpCondition
  tail?: LevelUpCondition
}

/** The way to a level as the cards tell it. */
export type WayUp = { levelName?: string } & (
  | { kind: 'SINGLE'; name: string; value: number; difference?: number }
  | { kind: 'MULTI'; tasks: readonly Task[] }
  /** The level asks for nothing, or nothing is known. */
  | { kind?: undefined }
)
export type Task = { title: string; current?: string; isDone: boolean }

/** `levelName`: of the level that the mall has named as the next. */
export function wayUpOf(condition?: LevelUpCondition, levelName?: string): WayUp {
  if (!condition) return { levelName }
  if (!isLeaf(condition)) return { levelName, kind: 'MULTI', tasks: tasksBelow(condition) }
  return { levelName, kind: 'SINGLE', name: nameOf(condition), value: requiredOf(condition), difference: condition.difference }
}

/** Its leaves from the left to the right. */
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
