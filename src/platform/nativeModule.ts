import { NativeModules } from 'react-native'

/** One of the phone's own modules, or nothing where this build lacks it. */
export function nativeModule<T extends object>(name: string): T | undefined {
  return NativeModules[name] ?? undefined
}
