// These run before the rest of the app has loaded.
import '@/app/early/olderBrowsers'
import '@/app/early/viewport'
import '@/app/early/wechat'
import '@/app/early/preloadPage'
import { start } from '@/app/App'
import '@/kit/Input/composition.web'
// Has to handle the browser's Back button before the navigation library does.
import '@/kit/layers/browserBack.web'

start()
