import { createHash } from 'node:crypto'

/**
 * Delays responses as the poor connection of a building site does: each by 0.3 to 5 seconds, so that they overtake each other. The
 * delay only depends on the seed, the operation and how often it has been called, not on the order of the requests.
 */
export function createSlowLine(seed: string) {
  const calls = new Map<string, number>()
  return (operation: string) => {
    const count = (calls.get(operation) ?? 0) + 1
    calls.set(operation, count)
    const chance = createHash('sha256').update(`${seed} ${operation} ${count}`).digest().readUInt32BE() / 2 ** 32
    return new Promise(resolve => setTimeout(resolve, 300 + chance * 4700))
  }
}
