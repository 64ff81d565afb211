import { Component, type ReactNode } from 'react'

interface Props {
  fallback: (retry: () => void) => ReactNode
  /** Another one has it try again by itself. */
  resetKey?: unknown
  children: ReactNode
}

/** A view that fails to draw takes only what is inside this with it. */
export class ErrorBoundary extends Component<Props> {
  state = { failed: false }

  static getDerivedStateFromError() {
    return { failed: true }
  }

  componentDidUpdate(before: Props, { failed }: typeof this.state) {
    if (failed && before.resetKey !== this.props.resetKey) this.setState({ failed: false })
  }

  render() {
    const { fallback, children } = this.props
    return this.state.failed ? fallback(() => this.setState({ failed: false })) : children
  }
}
