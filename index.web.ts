import { start } from '@/app/App'

start()
