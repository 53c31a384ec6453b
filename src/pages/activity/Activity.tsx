import { useEnv } from '@/core/environment'
import { formatUrl } from '@/core/formatUrl'
import { readLink } from '@/core/links'
import { ExternalPage } from '@/shared/page/ExternalPage'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import Busy from '@/storefront/Busy'
import { DesignPage, useDesignAddress } from '@/storefront/DesignPage'
import { useDesignPage } from '@/storefront/designPages'

/** Fallback for links that match no page of the client: shows a designed page or another site. */
export default function Activity() {
  const { path = '/' } = useParams('Activity')
  const link = readLink(path, useEnv().host)
  if (link.kind === 'foreign') return <ExternalPage uri={link.url} />
  if (link.kind === 'own') return <DesignedPage {...formatUrl(link.path)} />
  return (
    <PageWrapper title=" ">
      <Busy />
    </PageWrapper>
  )
}

function DesignedPage({ pathname, search }: { pathname: string; search: string }) {
  const { data } = useDesignPage(useDesignAddress(pathname, search))
  const title = data?.page?.title || data?.page?.name || ' '
  // Shop pages have their own header.
  const isShop = /^\/shops\/\d+/.test(pathname)
  return (
    <PageWrapper title={isShop ? undefined : title} trackTitle={title.trim()}>
      <DesignPage path={pathname} search={search} currentPageName={title.trim()} />
    </PageWrapper>
  )
}
