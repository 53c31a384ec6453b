import { request } from '@/core/request'
import type { IndexSection } from '@/kit/IndexList/IndexList'
import { storage } from '@/platform/storage'
import { AREA_STORAGE_KEY, DEFAULT_AREA_CODE_MOBILE } from '@/vocabulary/phoneNumbers'

/** A country (`key`) and its calling code (`value`). */
export type AreaCode = { key: string; value: string | number }

/** The country chosen last on any page. */
export const getAreaCode = async (): Promise<AreaCode> => {
  chosen ??= await readStored()
  return chosen
}
let chosen: AreaCode | undefined

export async function chooseAreaCode(code: AreaCode) {
  chosen = code
  await storage.set(AREA_STORAGE_KEY, JSON.stringify(code)).catch(() => {})
}

async function readStored(): Promise<AreaCode> {
  try {
    const stored = JSON.parse((await storage.get(AREA_STORAGE_KEY)) || '{}')
    return stored.key && stored.value ? stored : DEFAULT_AREA_CODE_MOBILE
  } catch {
    return DEFAULT_AREA_CODE_MOBILE
  }
}

export type MobilePrefix = {
  /** E.g. "CN". */
  countryCode: string
  countryName: string
  countryPinyin?: string
  /** Without "+"; "(null)" if there is none. */
  phoneCode: string
}
type Sections = IndexSection<MobilePrefix & { letter: string }>[]

/** All countries by first letter. Requested only once. */
export async function getCountries() {
  countries ??= pinyinSort(await getMobilePrefixList(), 'countryPinyin')
  return countries
}
let countries: Sections | undefined

async function getMobilePrefixList(): Promise<MobilePrefix[]> {
  const list = await request<string>('/api/user/web/mobile/get-mobileprefixlist')
  return JSON.parse(list || '[]')
}

/** Groups the countries by the first letter of a field. The first row of each group carries the letter. */
export function pinyinSort(list: readonly MobilePrefix[], key: keyof MobilePrefix): Sections {
  const groups = new Map<string, Sections[number]['data']>()
  for (const row of list) {
    const letter = row[key]?.charAt(0).toUpperCase() ?? ''
    const group = groups.get(letter) ?? []
    groups.set(letter, group)
    if (row.phoneCode !== '(null)') group.push({ ...row, letter: group.length ? '' : letter })
  }
  return [...groups]
    .filter(([letter]) => /^[A-Z]$/.test(letter))
    .sort(([one], [other]) => (one < other ? -1 : 1))
    .map(([title, data]) => ({ title, data }))
}
