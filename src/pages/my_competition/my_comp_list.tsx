/*
 * Lists the competitions the user manages, has joined or follows, one component per tab.
 * `_request` picks the endpoint, the paged list keeps the rows, and missing city names are filled
 * in after the rows have loaded. Managed rows can unfold two actions, one for the competition's
 * page and one for its management.
 */
import { useState } from 'react'
import { FavType } from '@/common/fav_type'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { MatchInfoCard } from '@/components/competition/cus_match_info_card_view'
import { CusNoDataView } from '@/components/lists/empty_views'
import { type Page, usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { useFavorites } from '@/components/lists/use_favorites'
import { Icon } from '@/components/pictures/icons'
import type { CompData } from '@/models/match/mat_comp'
import { openCompetition } from '@/pages/competition/comp_details_view'
import { cx } from '@/platform/class_names'
import { RequestTool } from '@/request/request_tool'
import { ConstCityListJson } from '@/service/const_city_list_json'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { SportTool } from '@/utils/sport/sport_tool'
import styles from './my_comp.module.css'
import { openToolPage } from './tool_pages'

type Tab = 'managed' | 'joined' | 'followed'

async function _request(tab: Tab, cursor?: string): Promise<Page<CompData>> {
  const { match } = new RequestTool()
  if (tab === 'followed') {
    const page = await match.getMyFollowCompetition(cursor)
    // The oldest time of this page is the cursor for the next request.
    return { items: page.list ?? [], cursor: page.minTime as string }
  }
  const page = await (tab === 'managed' ? match.getMyCompetition() : match.getMyJoinCompetition())
  // These two endpoints take no cursor and their lists are whole, so none is handed back.
  return { items: page.list ?? [] }
}

/** One tab of the user's competitions. */
export function MyCompSubView({ tab }: { tab: Tab }) {
  const list = usePagedList<CompData>({
    request: ({ cursor }) => _request(tab, cursor),
    // The same competition can appear in several seasons, so its id alone would not tell the rows
    // apart.
    keyOf: ({ competition }) => competition && `${competition.competitionID} ${competition.seasonID}`,
    isWhole: tab !== 'followed',
    isOwn: true,
    shows: 'competition',
    async onLoaded(rows) {
      // The names are looked up one after another and the list redraws after each, so early rows
      // need not wait for late ones. A failed lookup leaves an empty name and the loop goes on.
      for (const row of rows) {
        const id = row.competition?.cityID
        // A row that brought its own city name keeps it, and one without a city id has nothing to
        // look up.
        if (row.cityName || id === undefined) continue
        row.cityName = await ConstCityListJson.getCityByCityID(String(id)).catch(() => '')
        list.setState()
      }
    },
  })
  // A changed favourite affects which rows belong in the followed tab; the other two ignore it.
  useFavorites(FavType.competition, () => tab === 'followed' && void list.refreshQuietly())
  return (
    <PagedListView
      list={list}
      pullDown={list.phase !== 'empty'}
      empty={<CusNoDataView bgColor="transparent" />}
      renderItem={(data) => <GroupItem data={data} canManage={tab === 'managed'} />}
    />
  )
}

function GroupItem({ data, canManage }: { data: CompData; canManage: boolean }) {
  // Kept per row, so several rows can be unfolded at once.
  const [showsActions, setShowsActions] = useState(false)
  const { competition } = data
  // Management exists for football and basketball. For other sports the button looks disabled but
  // still takes the tap, to say that the feature is being developed.
  const hasTools = SportTool.isFootOrBasket(competition?.sportType)
  const open = () => openCompetition(competition)
  const manage = () => (hasTools ? openToolPage('index', competition, 'light') : G.toast('正在研发中'))
  // The constant type keeps 'vertical' a literal instead of widening it to string.
  const action = { arrange: 'vertical', iconSize: 44, interval: 6 } as const
  return (
    <div className={styles.entry}>
      <div className={styles.box}>
        <div className={cx(styles.upper, canManage && styles.managed)}>
          <MatchInfoCard compData={data} plain className={styles.card} onTap={open} />
          {canManage && (
            <button
              type="button"
              className={styles.more}
              aria-label="更多"
              aria-expanded={showsActions}
              onClick={() => setShowsActions(!showsActions)}
            >
              <Icon name="moreUpright" />
            </button>
          )}
        </div>
        {showsActions && (
          <div className={styles.actions}>
            <CusIconBtn {...action} icon={Res.iconTeamHome} text="主页" onTap={open} />
            <CusIconBtn
              {...action}
              icon={Res.iconMgr}
              text="管理"
              className={cx(!hasTools && styles.disabled)}
              onTap={manage}
            />
          </div>
        )}
      </div>
    </div>
  )
}
