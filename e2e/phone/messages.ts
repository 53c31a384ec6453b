import type { Insets, View } from './layout'

// Messages between the simulated phone and the client's context.

export type Start = {
  isIOS: boolean
  /** Window size and similar values, in the format of the operating system. */
  dimensions: object
  insets: Insets
  /** Link that has opened the client. */
  link?: string
  /** Storage from the last run. */
  stored: Record<string, string>
  /** The user has permanently denied all permissions. */
  refusesAll?: boolean
}

/** Messages to the client. */
export type MessageToClient =
  | { run: string }
  | { fire: string; tag: number; payload: object }
  | { emit: string; value?: unknown; after?: number }
  | { call: number; answer: unknown }
  | { call: number; error: string }
  /** Advances the clock by this many milliseconds. */
  | { leap: number }
  | Mark
/** Sent back once all earlier tasks are done. */
export type Mark = { mark: number }

export type FreshView = Omit<View, 'children'> & { children: number[] }

/** Messages and requests from the client. */
export type MessageFromClient =
  | { begin: true }
  | { place: number }
  | { shown: number[]; fresh: FreshView[] }
  | { command: string; tag: number; given: unknown[] }
  | { request: { url: string; method: string; headers: [string, string][]; body?: string }; call: number }
  | { error: string; stack?: string }
  | { left: true }
  /** Whether the splash screen was hidden. */
  | { hasOpened: boolean }
  | { isPlaying: boolean }
  | { handedOver: string }
  | Mark
