/** What the phone's status bar, notch and home line cover of the screen. */
export {
  type EdgeInsets,
  initialWindowMetrics,
  SafeAreaInsetsContext,
  SafeAreaProvider,
  useSafeAreaFrame,
} from 'react-native-safe-area-context'
