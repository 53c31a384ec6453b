export { ItemNotFound as default } from '@/shared/ItemNotFound'
