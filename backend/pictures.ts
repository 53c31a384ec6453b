import { get } from './mall'
import { drawAvatar } from './world/pictures'

get('/pictures/avatar/:name', ({ name }: { name: string }) => drawAvatar(name))
