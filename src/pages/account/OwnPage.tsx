import { type ReactNode, useEffect, useRef } from 'react'
import { refreshAnew, type User } from '@/core/commonData'
import { currentUser, loginIntercept, useUser } from '@/core/session'
import { Answer } from '@/shared/page/Answer'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useRecord } from '@/shared/reading/useRecord'

type Props = { title: string; onBack?: () => void; children: (user: User) => ReactNode }

/** A page about the user himself, who may have opened it by its address alone. A guest signs in first. */
export function OwnPage({ title, onBack, children }: Props) {
  const user = useUser()
  const identity = useRecord({ getData: askWhoItIs, enabled: user === undefined })
  const wasKnown = useRef(false)

  useEffect(() => {
    // Who signs out here does not want to sign in again.
    if (user === null && !wasKnown.current) void loginIntercept()
    wasKnown.current ||= !!user
  }, [user])

  return (
    <PageWrapper title={title} onLeftClick={onBack}>
      {user ? children(user) : user === undefined && <Answer of={identity}>{() => null}</Answer>}
    </PageWrapper>
  )
}

async function askWhoItIs() {
  await refreshAnew(['user'])
  return currentUser() === undefined ? undefined : true
}
