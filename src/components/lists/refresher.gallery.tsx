import { Sample } from '@/gallery/sample'
import { useViewState, ViewState } from '@/platform/view_state'
import { CusNoDataView } from './empty_views'
import { RefreshController } from './refresh_controller'
import { RefreshList } from './refresh_list'
import { type FooterStyle, RefresherStyle } from './refresher_style'

interface Props {
  footer: FooterStyle
  total: number
}

class NumbersState extends ViewState<Props> {
  readonly refreshController = new RefreshController()
  count = Math.min(10, this.props.total)

  load(from: number): void {
    this.after(600, () => {
      this.setState(() => {
        this.count = Math.min(from + 10, this.props.total)
      })
      if (from === 0) this.refreshController.resetNoData()
      this.refreshController.finish({ noMore: this.count === this.props.total })
    })
  }
}

function Numbers(props: Props) {
  const state = useViewState(NumbersState, props)
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: 260 }}>
      <RefreshList
        controller={state.refreshController}
        onRefresh={() => state.load(0)}
        onLoading={() => state.load(state.count)}
        footer={props.footer}
        items={Array.from({ length: state.count }, (_, index) => index + 1)}
        renderItem={(number) => <p style={{ padding: 12, background: '#fff' }}>第 {number} 行</p>}
        empty={<CusNoDataView />}
      />
    </div>
  )
}

export default function RefresherGallery() {
  return (
    <>
      {Object.entries(RefresherStyle).map(([name, footer]) => (
        <Sample key={name} title={name}>
          <Numbers footer={footer} total={30} />
        </Sample>
      ))}
      <Sample title="empty">
        <Numbers footer={RefresherStyle.classicFooter} total={0} />
      </Sample>
    </>
  )
}
