import { Box, type BoxProps } from '@/kit/Box'
import { WhileNear } from './WhileNear'

/** Browsers do not lay out hidden pages, so there is no height to keep. */
export const Room = ({ children, ...props }: BoxProps) => (
  <Box {...props}>
    <WhileNear>{children}</WhileNear>
  </Box>
)
