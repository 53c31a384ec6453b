import { Component, type ReactNode } from 'react'
import { FailureNotice } from './FailureNotice'

/** A page that fails while it is drawn says so and offers to try again; the rest of the client goes on. */
export class PageBoundary extends Component<{ children: ReactNode }, { failed: boolean }> {
  override state = { failed: false }

  static getDerivedStateFromError() {
    return { failed: true }
  }

  override componentDidCatch(error: Error) {
    console.error(error)
  }

  retry = () => this.setState({ failed: false })

  override render() {
    return this.state.failed ? <FailureNotice onRetry={this.retry} /> : this.props.children
  }
}
