import { type ReactNode, useEffect, useRef } from 'react'
import { refetch, type User } from '@/core/commonData'
import { currentUser, loginIntercept, useUser } from '@/core/session'
import { useRecord } from '@/shared/reading/useRecord'
import { Answer } from './Answer'
import { PageWrapper, type PageWrapperProps } from './PageWrapper'

type Props = Omit<PageWrapperProps, 'children'> & { children: (user: User & { id: number }) => ReactNode }

/** A page that needs a signed-in user. Guests are asked to sign in first. */
export function SignedInPage({ children, ...page }: Props) {
  const user = useUser()
  const identity = useRecord({ getData: loadUser, enabled: user === undefined })
  const wasKnown = useRef(false)

  useEffect(() => {
    // Do not ask again after the user has signed out.
    if (user === null && !wasKnown.current) void loginIntercept()
    if (user) wasKnown.current = true
  }, [user])

  return (
    <PageWrapper {...page}>
      {user ? children(user) : user === undefined && <Answer of={identity}>{() => null}</Answer>}
    </PageWrapper>
  )
}

async function loadUser() {
  await refetch(['user'])
  return currentUser() === undefined ? undefined : true
}
