import { type Account, createAccounts } from './accounts'

export type { Account }

export type Session = {
  id: string
  accountId?: number
  /** A social account that was refused for want of a phone number and waits for its binding. */
  pendingSocialAccount?: string
}

/** Everything the mall knows. Each area keeps what only it needs with `records`. */
export type World = ReturnType<typeof createWorld>

export function createWorld() {
  let lastId = 900000
  return {
    accounts: createAccounts(),
    sessions: new Map<string, Session>(),
    newId: () => ++lastId,
  }
}
