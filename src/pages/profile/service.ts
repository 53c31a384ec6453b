import { request } from '@/core/request'

/** Takes what has changed, and leaves the rest. */
export const updateUserInfo = (changes: { avatar?: string; extra?: { birthday: string; gender?: number } }) =>
  request<unknown>('/api/user/web/user-info', { method: 'PUT', data: changes })
