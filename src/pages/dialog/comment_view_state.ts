import { CusInputController } from '@/components/input/cus_input_controller'
import { RefreshController } from '@/components/lists/refresh_controller'
import { CommentModel, type ReplyCommentData } from '@/models/content/comment_models'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

const TEXT_PART = 1

export interface CommentViewProps {
  contentId?: string
  publishDate?: string
  commentCount?: number
  /** Told when more comments are loaded than the opener knew of. */
  onCountChanged?: (count: number) => void
  /** A reply list is about to cover the opener. */
  onPause?: () => void
  onResume?: () => void
}

export class CommentViewDialogState extends BasicUmengState<CommentViewProps> {
  readonly input = new CusInputController()
  readonly refreshController = new RefreshController()
  comments: ReplyCommentData[] = []
  commentCount = this.props.commentCount ?? 0
  /** How the latest load went. */
  status: 'loading' | 'loaded' | 'failed' = 'loading'
  private _isSending = false
  /** Posted since the latest refresh began, whose page may not have them. */
  private _posted: ReplyCommentData[] = []
  private _hideOverlay?: () => void

  getName() {
    return 'CommentViewDialog'
  }

  initState() {
    return this.reload()
  }

  reload(): Promise<void> {
    this._hideOverlay?.()
    G.loadingShow()
    this._hideOverlay = this.own(G.loadingDismiss)
    return this.refresh()
  }

  refresh(): Promise<void> {
    this._posted = []
    this.refreshController.loadComplete()
    return this._load(true)
  }

  async loadMore(): Promise<void> {
    if (this.props.contentId && this.props.publishDate) return this._load(false)
    G.toast('加载失败')
    this.refreshController.loadComplete()
  }

  /** The text stays in the bar until the server has taken it. */
  async send(): Promise<void> {
    const content = this.input.text
    if (this._isSending || !content) return
    this._isSending = true
    const parts = [CommentModel.of({ content, type: TEXT_PART })]
    const comment = await new RequestTool().comments
      .contentComment(this.props.contentId, this.props.publishDate, parts)
      .catch(() => G.toast('发送失败'))
    this._isSending = false
    if (!comment || !this.mounted) return

    if (this.input.text === content) this.input.setText('')
    this.input.hideInput()
    if (comment.id === undefined) return this.refresh()
    this._posted.unshift(comment)
    this._show([comment, ...this.comments])
    this.refreshController.jumpTo(0)
  }

  /** A tap above the sheet, like Back, first puts the keyboard away. */
  dismiss(): void {
    if (this.onWillPop()) this.close()
  }

  onWillPop(): boolean {
    const wasActive = this.input.isActive
    this.input.hideInput()
    return !wasActive
  }

  private async _load(isRefresh: boolean): Promise<void> {
    const { contentId, publishDate } = this.props
    const minTime = isRefresh ? undefined : this.comments.at(-1)?.postdate
    const page = await this.latest(
      new RequestTool().comments.getCommentList(contentId, publishDate, { minTime }).catch(console.warn),
    )
    this._hideOverlay?.()
    this.status = page ? 'loaded' : 'failed'
    this.refreshController.finish({ failed: !page, noMore: page?.length === 0 })
    if (!page && isRefresh && this.comments.length > 0) G.toast('加载失败')
    this._show(page ? [...(isRefresh ? this._posted : this.comments), ...page] : this.comments)
  }

  private _show(comments: ReplyCommentData[]): void {
    const unique = new Map(comments.map((comment) => [comment.id ?? comment, comment]))
    this.comments = [...unique.values()]
    if (this.comments.length > this.commentCount) {
      this.commentCount = this.comments.length
      this.props.onCountChanged?.(this.commentCount)
    }
    this.setState()
  }
}
