import { UnmountWhenFar } from '@/kit/layers/UnmountWhenFar'
import { Header, type HeaderProps } from './Header'
import { type FootButton, PageFoot } from './PageFoot'
import { PageFrame, type PageFrameProps } from './PageFrame'

/** `trackTitle`: the page's name in analytics, if it differs from its title. */
export type PageWrapperProps = HeaderProps &
  PageFrameProps & {
    /** The page's main actions: one or two buttons in a footer. */
    foot?: FootButton | readonly FootButton[]
  }

/** The frame of most pages. Renders a header if it has any content. */
export function PageWrapper({ children, style, forceInset, safeAreaViewProps, trackTitle, foot, ...header }: PageWrapperProps) {
  const { title, leftContent, rightContent } = header
  const buttons = [foot ?? []].flat()
  return (
    <PageFrame
      style={style}
      forceInset={forceInset}
      safeAreaViewProps={safeAreaViewProps}
      // A blank title reserves the header's space until the real title is known.
      trackTitle={trackTitle || (typeof title === 'string' ? title.trim() : '')}
    >
      <UnmountWhenFar>{!!(title || leftContent || rightContent) && <Header {...header} />}</UnmountWhenFar>
      {children}
      <UnmountWhenFar>{buttons.length > 0 && <PageFoot buttons={buttons} />}</UnmountWhenFar>
    </PageFrame>
  )
}
