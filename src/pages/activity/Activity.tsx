import { Linking } from 'react-native'
import { useEnv } from '@/core/environment'
import { formatUrl } from '@/core/formatUrl'
import { useIntl } from '@/core/intl'
import { readLink } from '@/core/links'
import { Pressable } from '@/kit/Pressable'
import { createStyle } from '@/kit/style'
import { Text } from '@/kit/Text'
import { WebFrame } from '@/platform/WebFrame'
import { PageWrapper } from '@/shared/page/PageWrapper'
import { useParams } from '@/shared/page/useParams'
import { DesignPage, useDesignAddress } from '@/storefront/DesignPage'
import { useDesignPage } from '@/storefront/designPages'

/** Where every link leads that names no page of the client: to a designed page, or to another site. */
export default function Activity() {
  const { path = '/' } = useParams('Activity')
  const link = readLink(path, useEnv().host)
  return link.kind === 'foreign' ? <ForeignPage url={link.url} /> : <DesignedPage {...formatUrl(path)} />
}

function DesignedPage({ pathname, search }: { pathname: string; search: string }) {
  const { data } = useDesignPage(useDesignAddress(pathname, search))
  const title = data?.page?.title || data?.page?.name || ' '
  // A shop's page has a header of its own.
  const isShop = /^\/shops\/\d+/.test(pathname)
  return (
    <PageWrapper title={isShop ? undefined : title} trackTitle={title.trim()}>
      <DesignPage path={pathname} search={search} currentPageName={title.trim()} />
    </PageWrapper>
  )
}

function ForeignPage({ url }: { url: string }) {
  const { formatMessage } = useIntl()
  return (
    <PageWrapper
      title={formatUrl(url).hostname}
      rightContent={
        // Many sites refuse to be shown inside another page.
        <Pressable accessibilityRole="link" style={styles.outside} onPress={() => Linking.openURL(url)}>
          <Text style={styles.outsideText}>
            {formatMessage({ id: 'common.activity.openOutside', defaultMessage: '浏览器打开' })}
          </Text>
        </Pressable>
      }
    >
      <WebFrame uri={url} />
    </PageWrapper>
  )
}

const styles = createStyle({
  outside: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 },
  outsideText: { fontSize: 14, color: '$colorText' },
})
