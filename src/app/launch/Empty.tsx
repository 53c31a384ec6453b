export { ItemNotFound as default } from '@/shared/page/ItemNotFound'
