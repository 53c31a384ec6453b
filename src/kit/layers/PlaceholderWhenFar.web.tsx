import { Box, type BoxProps } from '@/kit/Box'
import { UnmountWhenFar } from './UnmountWhenFar'

/** Browsers do not lay out hidden pages, so there is no height to keep. */
export const PlaceholderWhenFar = ({ children, ...props }: BoxProps) => (
  <Box {...props}>
    <UnmountWhenFar>{children}</UnmountWhenFar>
  </Box>
)
