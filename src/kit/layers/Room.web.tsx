import { Box, type BoxProps } from '@/kit/Box'
import { WhileNear } from './WhileNear'

/** Hidden pages have no height in browsers, and need none. */
export const Room = ({ children, ...props }: BoxProps) => (
  <Box {...props}>
    <WhileNear>{children}</WhileNear>
  </Box>
)
