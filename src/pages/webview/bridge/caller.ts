import type { WebViewContainerState } from '../view/web_view_container_state'

/** The page that posted to a channel. */
export interface Caller {
  view: WebViewContainerState
  /** Calls the page's function, unless the view has meanwhile gone to another origin. */
  answer(name: string, ...args: unknown[]): void
}
