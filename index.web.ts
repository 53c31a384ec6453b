// These run before the rest of the client has arrived.
import '@/app/early/olderBrowsers'
import '@/app/early/viewport'
import '@/app/early/wechat'
import '@/app/early/askedPage'
import { start } from '@/app/App'
// Has to hear of the browser's Back before the navigation does.
import '@/kit/layers/browserBack.web'

start()
