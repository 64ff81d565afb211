// What one content screen changes and others must show.
import type { ReplyCommentData } from '@/models/content/comment_models'
import { ChangeNotifier } from '@/platform/notifier'
import type { CommentPageRouter } from '@/routes/entity/page_routers'

/** The lists of followed content must load again. */
export class FindFollowNoti extends ChangeNotifier {
  notifyRefresh(): void {
    this.notifyListeners()
  }
}

/** A comment was answered. */
export class CommentReplyedModelNoti extends ChangeNotifier {
  args?: CommentPageRouter
  replyData?: ReplyCommentData

  replyed(args: CommentPageRouter, replyData: ReplyCommentData): void {
    this.args = args
    this.replyData = replyData
    this.notifyListeners()
  }
}
