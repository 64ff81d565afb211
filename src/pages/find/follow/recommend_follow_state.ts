import type { FavType } from '@/common/fav_type'
import { Loader } from '@/components/lists/loader'
import type { FindFollowData } from '@/models/content/feed_models'
import { type ActionRunner, ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'

export interface RecommendFollowProps {
  /** Of the view around it, if that must know while they are followed. */
  action?: ActionRunner
  /** At least one of the selected is followed now. */
  onFollowed?: () => void
}

export class RecommendFollowViewState extends ViewState<RecommendFollowProps> {
  readonly suggestions: Loader<FindFollowData[]> = this.part(
    new Loader<FindFollowData[]>({
      // Each load brings others, so only the user may replace those that they choose from.
      request: async (isQuiet) =>
        isQuiet && this.suggestions.value?.length
          ? undefined
          : ((await new RequestTool().find.getRecommendFollows()) ?? []),
      refused: [],
      isPersonal: true,
      onLoaded: (targets) => {
        this.selection = new Set(targets)
      },
    }),
  )
  /** In the order in which they will be followed. */
  selection = new Set<FindFollowData>()

  get isBusy(): boolean {
    return this._action.isRunning('follow')
  }

  get isChanging(): boolean {
    return this.isRunning('batch')
  }

  private get _action(): ActionRunner {
    return this.props.action ?? this
  }

  onSelected(target: FindFollowData): void {
    if (this.isBusy) return
    this.setState(() => this.selection.delete(target) || this.selection.add(target))
  }

  async nextBatch(): Promise<void> {
    if (!this.isBusy) await this.run(() => this.suggestions.refresh(), { key: 'batch' })
  }

  async oneKeyFollow(): Promise<void> {
    if (this.isBusy) return
    if (this.selection.size === 0) return G.toast('至少选择一个进行关注')
    const followAll = async () => {
      const { message } = new RequestTool()
      let isAnyFollowed = false
      let failure: unknown
      for (const { id, type } of [...this.selection]) {
        try {
          const { ok } = await message.getUserFavoriteCreate(id, type as FavType)
          isAnyFollowed ||= ok
        } catch (error) {
          failure = error
        }
      }
      if (!isAnyFollowed) throw failure ?? new Error('None was accepted')
      this.props.onFollowed?.()
    }
    await this._action.run(followAll, { key: 'follow', failure: '一键关注处理失败' })
  }
}
