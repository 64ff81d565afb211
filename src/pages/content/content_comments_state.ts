import { CacheUserTool } from '@/cache/cache_user_tool'
import { postComment } from '@/components/comment/post_comment'
import { CusInputController } from '@/components/input/cus_input_controller'
import { PagedList } from '@/components/lists/paged_list'
import type { ReplyCommentData } from '@/models/content/comment_models'
import { RequestTool } from '@/request/request_tool'
import type { ContentDetailPageRouter } from '@/routes/entity/page_routers'

/** The latest comments of a content, with its hot ones and the one that is being written. */
export class ContentComments extends PagedList<ReplyCommentData> {
  readonly input = new CusInputController()
  hot: ReplyCommentData[] = []

  constructor(private readonly _content: ContentDetailPageRouter) {
    super({
      request: ({ last }) =>
        new RequestTool().comments.getCommentList(_content.id, _content.publishDate, {
          minTime: last?.postdate,
        }),
      keyOf: (comment) => comment.id,
      shows: 'comment',
    })
  }

  /** They wait for the content: the page calls `load`. */
  async initState() {
    this.watch()
  }

  async load(isQuiet = false): Promise<void> {
    const { id, publishDate } = this._content
    const hot = new RequestTool().comments.getCommentList(id, publishDate, { isHot: true })
    this.hot = await this.latest(
      hot.catch(() => this.hot),
      'hot',
    )
    this.setState()
    await (isQuiet ? this.refreshQuietly() : this.refresh())
  }

  /** Answers whether the server took the comment. If not, the text stays. */
  async send(): Promise<boolean> {
    const { id: contentID, publishDate } = this._content
    const comment = await postComment(this, this.input, { contentID, publishDate })
    if (!comment) return false
    comment.user = CacheUserTool.user ?? comment.user
    // What isn't shown yet comes with the list, which loads again.
    if (comment.id !== undefined && this.phase !== 'loading')
      this.setItems([comment, ...this.items.filter(({ id }) => id !== comment.id)])
    return true
  }
}
