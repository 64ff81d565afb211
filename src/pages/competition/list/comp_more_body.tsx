/*
 * Draws the page that lists competitions, with filters for city, sport and search words above a
 * paged list. It keeps no data itself: CompMoreState holds the filters and the list, and each
 * control calls a method there that changes one filter and loads the list again. Tapping a row
 * opens its competition, and the button in the bar starts an application to hold one.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { MatchInfoCard } from '@/components/competition/cus_match_info_card_view'
import { SearchBox } from '@/components/forms/search_box'
import { PagedListView } from '@/components/lists/paged_list_view'
import { Icon } from '@/components/pictures/icons'
import { MyCompView } from '@/pages/my_competition/my_comp_view'
import { useViewState } from '@/platform/view_state'
import type { CompMoreRouter } from '@/routes/entity/competition_routers'
import { Res } from '@/utils/look/res'
import { openCompetition } from '../comp_details_view'
import styles from './comp_more.module.css'
import { CompMoreState } from './comp_more_state'

export default function CompMoreBody(props: { args: CompMoreRouter }) {
  // The props are passed on whole, because the state reads its starting filters from args.
  const state = useViewState(CompMoreState, props)
  // The city's label falls back to the whole country for an empty name as well as for no city. The
  // sport button is left out where the state allows no choice. Only the first row carries
  // data-first, since undefined makes React omit the attribute.
  return (
    <div className={styles.page}>
      <AppNavBar
        title={state.title}
        titleColor="#fff"
        bgColor="transparent"
        brightness="dark"
        actions={
          <button type="button" className={styles.add} aria-label="申请办赛" onClick={MyCompView.apply}>
            <Icon name="add" />
          </button>
        }
      />
      <div className={styles.filters}>
        <CusIconBtn
          icon={Res.png('position')}
          iconSize={28}
          interval={6}
          tinted
          text={state.city?.city || '全国'}
          onTap={() => void state.pushToCityMenu()}
        />
        {state.choosesSport && (
          <CusIconBtn
            icon={<Icon name="down" />}
            interval={4}
            orientation="before"
            text={state.sportName}
            onTap={() => void state.showAllPicker()}
          />
        )}
        <SearchBox
          className={styles.search}
          hint="搜索热门赛事..."
          clears
          onSearch={(text) => void state.search(text)}
        />
      </div>
      <PagedListView
        className={styles.list}
        list={state.list}
        renderItem={(data, at) => (
          <div className={styles.row} data-first={at === 0 || undefined}>
            <MatchInfoCard
              compData={data}
              organizationRouter={props.args.organizationRouter}
              onTap={() => openCompetition(data.competition)}
            />
          </div>
        )}
      />
    </div>
  )
}
