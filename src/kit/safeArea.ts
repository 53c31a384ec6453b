/** The safe area of phones. On the web, `safeArea.web.tsx` replaces the library. */
export {
  type EdgeInsets,
  initialWindowMetrics,
  SafeAreaInsetsContext,
  SafeAreaProvider,
  useSafeAreaFrame,
} from 'react-native-safe-area-context'
