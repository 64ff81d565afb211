import type { PagedList } from '@/components/lists/paged_list'
import type { UserLocationModel } from '@/models/account/user_location_model'
import { ViewState } from '@/platform/view_state'
import { G } from '@/utils/g'
import { isBlank } from '@/utils/text/string_tool'
import { homePlace } from './places'

/** A list that is searched by name in its title bar and filtered in a drawer. */
export abstract class DirectoryState<P = object> extends ViewState<P> {
  abstract readonly list: PagedList<unknown>
  /** In the search field. */
  text = ''
  /** What was searched. */
  keyword?: string
  /** The drawer's place to begin with. */
  home?: UserLocationModel

  type(text: string): void {
    this.setState(() => {
      this.text = text
    })
  }

  search(): void {
    if (isBlank(this.text)) {
      G.toast('搜索内容不能为空')
      this.type('')
      return
    }
    this.keyword = this.text
    void this.list.reload()
  }

  clear(): void {
    this.type('')
    this.keyword = undefined
    void this.list.reload()
  }

  protected async readHome(): Promise<UserLocationModel> {
    this.home = await homePlace()
    return this.home
  }
}
