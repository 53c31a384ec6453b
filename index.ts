// Loads the split bundles of the production web build; must come first.
import 'expo'
import { start } from '@/app/App'

start()
