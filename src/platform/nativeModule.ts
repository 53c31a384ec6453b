import { NativeModules } from 'react-native'

/** A native module, or undefined if this build does not include it. */
export function nativeModule<T extends object>(name: string): T | undefined {
  return NativeModules[name] ?? undefined
}
