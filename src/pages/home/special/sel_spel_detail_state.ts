import { ContentList } from '@/components/content/content_list'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { SelSpecialSubjectModel } from '@/models/content/feed_models'
import { ValueNotifier } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { StyleUtil } from '@/utils/look/style_util'

/** How far the list scrolls until the bar is solid. */
const SOLID_AT = 500

export class SelSpelDetailState extends ViewState<{ args: DisDataModel }> {
  subject?: SelSpecialSubjectModel
  // Apart from the state, so that scrolling draws no rows again.
  readonly barOpacity = new ValueNotifier(0)
  readonly overscroll = new ValueNotifier(0)
  readonly groups = this.part(ContentList.of({ request: ({ page }) => this._load(page), keepsRows: true }))

  initState() {
    // A list without rows is back at its top.
    this.own(this.groups.addListener(() => this.groups.items.length === 0 && this.onScroll(0)))
  }

  onScroll(position: number): void {
    this.barOpacity.value = Math.min(Math.max(position / StyleUtil.w(SOLID_AT), 0), 1)
  }

  private async _load(page: number) {
    const detail = await new RequestTool().homeMore.subject({ id: this.props.args.contentID, page })
    this.subject = detail.subject ?? this.subject
    return detail.subjectItems
  }
}
