import { WhileNear } from '@/kit/layers/WhileNear'
import { Header, type HeaderProps } from './Header'
import { type FootButton, PageFoot } from './PageFoot'
import { PageFrame, type PageFrameProps } from './PageFrame'

/** `trackTitle`: the page's name in the analytics, where it differs from its title. */
export type PageWrapperProps = HeaderProps &
  PageFrameProps & {
    /** What the page is for: one button at its foot, or two. */
    foot?: FootButton | readonly FootButton[]
  }

/** The frame of nearly every page, with a header when there is something to show in it. */
export function PageWrapper({ children, style, forceInset, safeAreaViewProps, trackTitle, foot, ...header }: PageWrapperProps) {
  const { title, leftContent, rightContent } = header
  const buttons = [foot ?? []].flat()
  return (
    <PageFrame
      style={style}
      forceInset={forceInset}
      safeAreaViewProps={safeAreaViewProps}
      // A blank keeps a header's place until its title is known.
      trackTitle={trackTitle || (typeof title === 'string' ? title.trim() : '')}
    >
      <WhileNear>{!!(title || leftContent || rightContent) && <Header {...header} />}</WhileNear>
      {children}
      <WhileNear>{buttons.length > 0 && <PageFoot buttons={buttons} />}</WhileNear>
    </PageFrame>
  )
}
