import { act, fireEvent, render, screen, within } from '@testing-library/react-native'
import { App } from '@/app/App'
import { storeConsent } from '@/app/launch/consent'
import { NavigationService, type Params } from '@/core/navigation'
import { storage } from '@/platform/storage'
import { queryClient } from '@/shared/reading/queryClient'
import { createMall, type Mall } from '../backend/app'
import type { AccountKey } from '../backend/world/accounts'
import { visitMall } from './visitMall'

type Visit = {
  /** The account that opens the page; a guest by default. */
  as?: AccountKey
  params?: Params
  mall?: Mall
}

/** Starts the whole client against a mock backend and opens a page by its route name. */
export async function openPage(route: string, { as, params, mall = createMall() }: Visit = {}) {
  queryClient.clear()
  await storage.clearStorage()
  await storeConsent()
  await visitMall(as, mall)
  render(<App />)
  await until(() => NavigationService.getCurrentNav())
  await goTo(route, params)
  return mall
}

/** Navigates to another page; "replace" closes the current one. */
export async function goTo(route: string, params?: Params, method: 'navigate' | 'replace' = 'navigate') {
  act(() => NavigationService.open(method, route, params))
  await settle()
}

/** Presses the element with this label or text. `beside`: a text in the same row, if there are several. */
export async function press(name: string, { beside }: { beside?: string } = {}) {
  fireEvent.press(beside ? besideText(name, beside) : (screen.queryAllByLabelText(name).at(-1) ?? screen.getByText(name)))
  await settle()
}

/** Waits until no query is loading. */
export async function settle() {
  await wait(30)
  await until(() => !queryClient.isFetching())
  await wait(0)
}

function besideText(name: string, text: string) {
  let around = screen.getByText(text).parent
  while (around) {
    const [found] = [...within(around).queryAllByLabelText(name), ...within(around).queryAllByText(name)]
    if (found) return found
    around = around.parent
  }
  throw new Error(`Nothing called ${name} beside ${text}`)
}

const wait = (time: number) => act(() => new Promise<void>(resolve => setTimeout(resolve, time)))

async function until(isReached: () => unknown, patience = 10_000) {
  const end = Date.now() + patience
  while (!isReached()) {
    if (Date.now() > end) throw new Error('The client did not come to rest')
    await wait(10)
  }
}
