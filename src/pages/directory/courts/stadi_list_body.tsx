/*
 * Draws the court directory: the shared search page around a paged list, with a button for a new
 * court below. The state object does the searching and loading; this code opens the filter drawer,
 * hands its result to apply, and passes taps on.
 */
import { Button } from '@/components/buttons/button'
import { CourtCard } from '@/components/cards/court_card'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { StadiumDataModel } from '@/models/court/stadium_data_model'
import { CourtDetailView } from '@/pages/court/court_detail_view'
import { showPopup } from '@/platform/navigator'
import { useViewState } from '@/platform/view_state'
import { StadiumPageRouter } from '@/routes/entity/page_routers'
import { DirectoryPage } from '../frame/directory_page'
import { RightDrawerView } from './court_drawer'
import { addressText, scaleText } from './court_texts'
import styles from './courts.module.css'
import { type CourtFilter, StadiListState } from './stadi_list_state'

export default function StadiListView(props: object) {
  const state = useViewState(StadiListState, props)
  const filter = async () => {
    // The home city is filled in by the list's first request without a filter, so it is read here,
    // at the tap. A drawer that closes without a value leaves the list as it is.
    const chosen = await showPopup<CourtFilter>(<RightDrawerView home={state.home} filter={state.filter} />)
    if (chosen) state.apply(chosen)
  }
  return (
    <DirectoryPage state={state} hint="请输入场馆名称" onFilter={() => void filter()}>
      <PagedListView list={state.list} renderItem={(court) => <Court court={court} />} />
      <footer className={styles.create}>
        <Button wide size="large" onClick={() => void state.create()}>
          创建新场馆
        </Button>
      </footer>
    </DirectoryPage>
  )
}

/**
 * Both labels stay on the card even when the court has no address or no known sizes.
 */
function Court({ court }: { court: StadiumDataModel }) {
  const open = () =>
    void CourtDetailView.startMyselfCallback(StadiumPageRouter.of({ stadiumID: court.stadiumID }))
  return (
    <article className={styles.row}>
      <CourtCard court={court} width={252} onTap={open}>
        <p className="clamp">所在地: {addressText(court)}</p>
        <p className="ellipsis">场地规模: {scaleText(court)}</p>
      </CourtCard>
    </article>
  )
}
