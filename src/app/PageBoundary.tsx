import { Component, type ReactNode } from 'react'
import { FailureNotice } from './FailureNotice'

type Props = {
  /** The client does without it when it fails. */
  isDispensable?: boolean
  children: ReactNode
}

/** What fails while it is drawn says so and offers to try again; the rest of the client goes on. */
export class PageBoundary extends Component<Props, { failed: boolean }> {
  override state = { failed: false }

  static getDerivedStateFromError() {
    return { failed: true }
  }

  override componentDidCatch(error: Error) {
    console.error(error)
  }

  retry = () => this.setState({ failed: false })

  override render() {
    if (!this.state.failed) return this.props.children
    return this.props.isDispensable ? null : <FailureNotice onRetry={this.retry} />
  }
}
