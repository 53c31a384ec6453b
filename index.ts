// The entry point for phones; browsers start at `index.web.ts`. Expo has to be imported first.
import 'expo'
import { start } from '@/app/App'

start()
