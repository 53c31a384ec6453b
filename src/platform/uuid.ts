import { randomUUID } from 'expo-crypto'

/** A random identifier (RFC 4122, version 4). */
export const uuid = () => randomUUID()
