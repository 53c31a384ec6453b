// Where phones begin; browsers do at `index.web.ts`. Expo's own part must come first.
import 'expo'
import { start } from '@/app/App'

start()
