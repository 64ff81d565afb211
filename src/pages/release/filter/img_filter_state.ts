import { ViewState } from '@/platform/view_state'
import { G } from '@/utils/g'
import { type ImgFilterModel, SingleFilter } from '@/utils/media/single_filter'

export interface ImgFilterProps {
  path: string
  /** Told of the picture that now stands for the photo. */
  onChanged: (path: string) => void
}

/** The filters of one photo. */
export class ImgFilterState extends ViewState<ImgFilterProps> {
  filterList: ImgFilterModel[] = []
  selectIndex = 0
  shownPath = this.props.path
  private _shownIndex = 0

  async initState() {
    const filterList = await SingleFilter.initFilterByReturn(this.props.path).catch(() => [])
    this.setState(() => {
      this.filterList = filterList
    })
  }

  /** A later tap overrules this one while it works. A failure leaves the picture as it was. */
  async select(index: number) {
    if (index === this.selectIndex) return
    this.setState(() => {
      this.selectIndex = index
    })
    const work = () => SingleFilter.filterByIndex(this.props.path, index)
    const done = await this.run(work, { key: Symbol(), failure: '' })
    if (!this.mounted || index !== this.selectIndex) return
    if (done?.plocalPath && !done.isFailed) {
      this.shownPath = done.plocalPath
      this._shownIndex = index
      this.props.onChanged(this.shownPath)
    } else {
      this.selectIndex = this._shownIndex
      G.toast('滤镜处理失败，请重试')
    }
    this.setState()
  }
}
