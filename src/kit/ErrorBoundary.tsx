import { Component, type ReactNode } from 'react'

type Props = {
  /** Rendered instead of the failed children. Defaults to nothing. */
  fallback?: (retry: () => void) => ReactNode
  children?: ReactNode
}

/** Receives every render error. The app replaces `report` at startup. */
export const errorReporter = { report: (_error: unknown) => {} }

/** An error boundary: a render error in its children leaves the rest of the page intact. */
export class ErrorBoundary extends Component<Props, { failed: boolean }> {
  override state = { failed: false }

  static getDerivedStateFromError() {
    return { failed: true }
  }

  override componentDidCatch(error: Error) {
    console.error(error)
    errorReporter.report(error)
  }

  retry = () => this.setState({ failed: false })

  override render() {
    return this.state.failed ? this.props.fallback?.(this.retry) : this.props.children
  }
}
