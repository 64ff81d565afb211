import { postComment } from '@/components/comment/post_comment'
import { CusInputController } from '@/components/input/cus_input_controller'
import { PagedList } from '@/components/lists/paged_list'
import type { ReplyCommentData } from '@/models/content/comment_models'
import { Provider } from '@/platform/notifier'
import { Relations } from '@/provider/relations'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

export interface CommentViewProps {
  contentID?: string
  publishDate?: string
  commentCount?: number
  /** Keeps what is typed while the sheet is closed. */
  input?: CusInputController
  /** A reply list is about to cover the opener. */
  onPause?: () => void
  onResume?: () => void
}

export class CommentViewDialogState extends BasicUmengState<CommentViewProps> {
  readonly input = this.props.input ?? new CusInputController()
  readonly list = this.part(
    new PagedList<ReplyCommentData>({
      request: ({ last }) => this._request(last),
      keyOf: (comment) => comment.id,
      onLoaded: () => this._raiseCount(),
      shows: 'comment',
    }),
  )

  getName() {
    return 'CommentViewDialog'
  }

  async send(): Promise<void> {
    const comment = await postComment(this, this.input, this.props)
    if (!comment || !this.mounted) return

    this.input.finish()
    // Without an id it comes with the list, which loads again.
    if (comment.id === undefined) return
    this.list.setItems([comment, ...this.list.items.filter(({ id }) => id !== comment.id)])
    this.list.controller.jumpTo(0)
    this._raiseCount()
  }

  /** A tap above the sheet, like Back, first puts the keyboard away. */
  dismiss(): void {
    if (this.input.isActive) this.input.hideInput()
    else this.close()
  }

  private async _request(last?: ReplyCommentData): Promise<ReplyCommentData[] | undefined> {
    const { contentID, publishDate } = this.props
    if (last && (!contentID || !publishDate)) return void G.toast('加载失败')
    return new RequestTool().comments.getCommentList(contentID, publishDate, { minTime: last?.postdate })
  }

  /** More are loaded than the post was known to have. */
  private _raiseCount(): void {
    const relations = Provider.of(Relations)
    const thing = { type: 'comments', id: this.props.contentID } as const
    const { count = this.props.commentCount ?? 0 } = relations.get(thing)
    const { length } = this.list.items
    if (length > count) relations.learn([{ ...thing, count: length }])
  }
}
