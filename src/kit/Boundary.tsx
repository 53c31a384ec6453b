import { Component, type ReactNode } from 'react'

type Props = {
  /** Drawn in place of what has failed; nothing, when nothing is said. */
  instead?: (retry: () => void) => ReactNode
  children?: ReactNode
}

/** Told of whatever fails while it is drawn; the client sets it when it starts. */
export const failures = { tell: (_error: unknown) => {} }

/** What fails while it is drawn leaves everything around it as it is. */
export class Boundary extends Component<Props, { failed: boolean }> {
  override state = { failed: false }

  static getDerivedStateFromError() {
    return { failed: true }
  }

  override componentDidCatch(error: Error) {
    console.error(error)
    failures.tell(error)
  }

  retry = () => this.setState({ failed: false })

  override render() {
    return this.state.failed ? this.props.instead?.(this.retry) : this.props.children
  }
}
