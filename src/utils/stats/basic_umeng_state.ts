import { ViewState } from '@/platform/view_state'

/** The state of a page. */
export abstract class BasicUmengState<P = object> extends ViewState<P> {
  /** The view's name in visit records. It is spelt out because class names don't survive the build. */
  abstract getName(): string
}
