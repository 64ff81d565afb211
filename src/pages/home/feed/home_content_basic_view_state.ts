import { watchGone } from '@/components/content/content_list'
import { type LoadOptions, LoadState } from '@/components/lists/loader'
import type { GroupDataModel } from '@/models/content/feed_models'

/** What the home feeds share: sections that load once, and after that only when asked to. */
export abstract class HomeContentBasicViewState extends LoadState<GroupDataModel[], LoadOptions> {
  /** A load that no pull has started is running behind the sections. */
  isRenewing = false

  get groups(): GroupDataModel[] {
    return this.value ?? []
  }

  initState() {
    this.own(watchGone((contentID) => this._remove(contentID)))
    return super.initState()
  }

  protected isEmpty(groups: GroupDataModel[]) {
    return groups.length === 0
  }

  protected async renew({ isQuiet = false } = {}): Promise<void> {
    if (this.phase !== 'ready') return this.reload()
    this.isRenewing = true
    this.setState()
    await (isQuiet ? this.refreshQuietly() : this.refresh())
    this.isRenewing = false
    this.setState()
  }

  protected didLoad(_groups: GroupDataModel[] | undefined) {
    this.isRenewing = false
  }

  /** A block can hold several posts, and goes with its last one. */
  private _remove(contentID: string): void {
    for (const section of this.groups) {
      section.list = section.list?.filter((block) => {
        const { displayDatas = [] } = block
        const others = displayDatas.filter((item) => item.contentID !== contentID)
        if (others.length < displayDatas.length) block.displayDatas = others
        return others.length > 0 || displayDatas.length === 0
      })
    }
    this.setState()
  }
}
