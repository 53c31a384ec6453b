import type { Insets, View } from './layout'

// What the played phone and the client's world say to each other.

export type Start = {
  isIOS: boolean
  /** The window's size and the like, in this system's own form. */
  dimensions: object
  insets: Insets
  /** What has opened the client. */
  link?: string
  /** What it has kept since it last ran. */
  stored: Record<string, string>
  /** Its user has refused for good whatever it may ask for. */
  refusesAll?: boolean
}

/** What the client's world is told. */
export type Told =
  | { run: string }
  | { fire: string; tag: number; payload: object }
  | { emit: string; value?: unknown; after?: number }
  | { call: number; answer: unknown }
  | { call: number; error: string }
  /** So many milliseconds pass at once. */
  | { leap: number }
  | Mark
/** It is given back as soon as all is done that was due before. */
export type Mark = { mark: number }

export type FreshView = Omit<View, 'children'> & { children: number[] }

/** What it tells, or asks for. */
export type Said =
  | { begin: true }
  | { place: number }
  | { shown: number[]; fresh: FreshView[] }
  | { command: string; tag: number; given: unknown[] }
  | { request: { url: string; method: string; headers: [string, string][]; body?: string }; call: number }
  | { error: string; stack?: string }
  | { left: true }
  /** The picture that it starts with stays, or has made way. */
  | { hasOpened: boolean }
  | { isPlaying: boolean }
  | { handedOver: string }
  | Mark
