/*
 * Holds the actions behind one comment row: liking, opening the replies and reporting. Liking and
 * reporting stop unless the user is signed in. The row also listens to a shared notifier, so that
 * its reply count follows what happens elsewhere.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { TargetType } from '@/common/target_type'
import { CusPopupMenuNotifier } from '@/components/buttons/popup_menu/cus_popup_menu_view'
import { ReModel } from '@/models/account/report_models'
import type { ReplyCommentData } from '@/models/content/comment_models'
import { CommentReportViewDialog } from '@/pages/dialog/comment_report_view_dialog'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { CommentReplyedModelNoti } from '@/provider/content_notis'
import { RequestTool } from '@/request/request_tool'
import { CommentPageRouter } from '@/routes/entity/page_routers'
import { turnLike } from '@/service/relation_service'
import { G } from '@/utils/g'
import { sendReport } from '../report/send_report'

export interface CommenItemProps {
  /** Its replies are counted in place. */
  comment: ReplyCommentData
  contentID?: string
  publishDate?: string
  /** No way leads from the row to its replies. */
  inReplyList?: boolean
  onBeforeReport?: () => void
  onBeforeReply?: () => void
  onReplyClosed?: () => void
}

export class CommenItemViewState extends ViewState<CommenItemProps> {
  readonly menu = new CusPopupMenuNotifier()

  get isLiking(): boolean {
    return this.isRunning()
  }

  get isOwn(): boolean {
    return CacheUserTool.isViewer(this.props.comment.user?.id)
  }

  /**
   * Names the comment for both the reply page and the report, so the two agree on what is meant.
   */
  private get _address() {
    const { contentID, publishDate, comment } = this.props
    return { contentID, publishDate, commentID: comment.id }
  }

  initState() {
    const news = Provider.of(CommentReplyedModelNoti)
    // Handing the listener to own ties it to the life of this state.
    this.own(news.addListener(() => this._keepInStep(news)))
  }

  async like(): Promise<void> {
    if (!G.requireSignIn()) return
    const { comment } = this.props
    const send = () => new RequestTool().find.userLikeComment(comment.id)
    // Neither the count nor the flag is set here; the view reads them from the relation with the
    // same type and id.
    await this.run(() => turnLike({ type: 'comment', id: comment.id }, send), { overlay: false })
  }

  async showReply(): Promise<void> {
    this.props.onBeforeReply?.()
    // Waits for the pushed page's result, so onReplyClosed runs after onBeforeReply and the visit,
    // not at once.
    await G.pushNamedCallBack('/commentReplyList', CommentPageRouter.of(this._address))
    this.props.onReplyClosed?.()
  }

  async report(): Promise<void> {
    if (!G.requireSignIn()) return
    this.props.onBeforeReport?.()
    const reason = await CommentReportViewDialog.show()
    // Without a chosen reason nothing is sent, though onBeforeReport has already run.
    if (!reason) return
    await sendReport(
      this,
      ReModel.of({ ...this._address, reportType: TargetType.comment, reasonType: reason.code }),
    )
  }

  /** Takes over an answer given in another row or page. */
  private _keepInStep({ args, replyData }: CommentReplyedModelNoti): void {
    const { contentID, publishDate, comment } = this.props
    // The notifier serves all listening rows, so each one drops news about another comment.
    if (!replyData || !args || args.commentID !== comment.id) return
    if (args.contentID !== contentID || args.publishDate !== publishDate) return
    this.setState(() => {
      // Changes the comment object itself, which whoever passed it in sees too. An empty name
      // keeps the one shown before.
      comment.answerCount = replyData.answerCount
      comment.lastAnswerName = replyData.lastAnswerName || comment.lastAnswerName
    })
  }
}
