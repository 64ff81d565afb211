import { retryFailedPictures } from '@/components/pictures/picture_retry'
import { ChangeNotifier } from '@/platform/notifier'

export type HeaderStatus = 'idle' | 'refreshing' | 'completed' | 'failed'
export type FooterStatus = 'idle' | 'loading' | 'noMore' | 'failed'

/**
 * What the two ends of a list are doing. The view starts a pull and calls its handler; the state that owns
 * the controller ends it, whichever of its requests is the one that answers.
 */
export class RefreshController extends ChangeNotifier {
  headerStatus: HeaderStatus = 'idle'
  footerStatus: FooterStatus = 'idle'
  /** How often the items were loaded anew, which ends a load of more. */
  loads = 0
  /** A new object for every `jumpTo`. */
  jump?: { index: number; offset: number }

  get isRefresh(): boolean {
    return this.headerStatus === 'refreshing'
  }

  get isLoading(): boolean {
    return this.footerStatus === 'loading'
  }

  /** Answers whether it began, as it doesn't while one is under way. */
  beginRefresh(): boolean {
    return !this.isRefresh && this._set('refreshing', this.footerStatus)
  }

  beginLoading(): boolean {
    return !this.isLoading && this.footerStatus !== 'noMore' && this._set(this.headerStatus, 'loading')
  }

  refreshCompleted(): void {
    retryFailedPictures()
    if (this.isRefresh) this._set('completed', this.footerStatus)
  }

  refreshFailed(): void {
    if (this.isRefresh) this._set('failed', this.footerStatus)
  }

  loadComplete(): void {
    this._set(this.headerStatus, 'idle')
  }

  loadNoData(): void {
    this._set(this.headerStatus, 'noMore')
  }

  loadFailed(): void {
    this._set(this.headerStatus, 'failed')
  }

  resetNoData(): void {
    if (!this.isLoading) this.loadComplete()
  }

  /** Ends whatever pull is under way. An empty answer to a pull-down says nothing about the list's end. */
  finish({ noMore = false, failed = false } = {}): void {
    if (failed) this.refreshFailed()
    else this.refreshCompleted()
    if (this.isLoading) this._set(this.headerStatus, failed ? 'failed' : noMore ? 'noMore' : 'idle')
  }

  /** Puts that item `offset` design units below the top, once the list has drawn its new items. */
  jumpTo(index: number, offset = 0): void {
    this.jump = { index, offset }
    this.notifyListeners()
  }

  private _set(header: HeaderStatus, footer: FooterStatus): true {
    this.headerStatus = header
    this.footerStatus = footer
    this.notifyListeners()
    return true
  }
}
