import { type LoadOptions, LoadState } from '@/components/lists/loader'
import type { GroupDataModel } from '@/models/content/feed_models'

/** What the home feeds share: sections that load once, and after that only when asked to. */
export abstract class HomeContentBasicViewState extends LoadState<GroupDataModel[], LoadOptions> {
  /** A load that no pull has started is running behind the sections. */
  isRenewing = false

  get groups(): GroupDataModel[] {
    return this.value ?? []
  }

  protected isEmpty(groups: GroupDataModel[]) {
    return groups.length === 0
  }

  protected async renew(): Promise<void> {
    if (this.phase !== 'ready') return this.reload()
    this.isRenewing = true
    this.setState()
    await this.refresh()
    this.isRenewing = false
    this.setState()
  }

  protected didLoad(_groups: GroupDataModel[] | undefined) {
    this.isRenewing = false
  }
}
