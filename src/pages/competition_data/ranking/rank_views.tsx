/*
 * Shows the players' and the teams' rankings, which differ in their request, in how a row presents
 * its subject and in the poster they share. Both hand these to Rankings, which loads the lists,
 * picks one by tab, orders its rows by total or average and draws them. Changing the tab or the
 * measure works on what is loaded, while the competition, the turn and the filter make up the
 * loader's query.
 */
import { type ReactNode, useState } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { CardTap } from '@/components/buttons/card_tap'
import { ShareBtnView } from '@/components/competition/share_btn_view'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { pickOne } from '@/components/pickers/pickers'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { TabBar } from '@/components/tabs/tab_bar'
import type { Period } from '@/models/competition/period'
import type { PlayerRankGroupData, TeamRankGroupData } from '@/models/competition/rankings'
import { openPoster } from '@/pages/competition_poster/open_poster'
import { RequestTool } from '@/request/request_tool'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { Res } from '@/utils/look/res'
import { rankValue } from '@/utils/sport/rank_value'
import { openPlayer, openTeam } from '../links'
import { TeamLogo } from '../team_logo'
import { Place } from './place'
import { rankedRows } from './ranked_rows'
import styles from './ranking.module.css'

/**
 * Up to this many rows are shared without asking for a number.
 */
const SHARED_AT_ONCE = 10
const SHARED_COUNTS = [10, 20, 30, 40, 50]

interface Props {
  router: CompPageRouter
  turn: number
  /** The filter. */
  periods?: Period[]
}

/**
 * The line under the name joins the shirt number and the team, and leaves out whichever is
 * missing, so that no lone separator remains.
 */
export function PlayerRankView(props: Props) {
  const { router, periods } = props
  return (
    <Rankings<PlayerRankGroupData>
      {...props}
      subject="球员"
      request={() =>
        new RequestTool().teamRank.compPlayerRank({
          sportType: router.sportType,
          competitionID: router.competitionID,
          periods,
        })
      }
      share={(ranking) => openPoster(router, { ...ranking, kind: 'playerRanking', title: '球员榜' })}
      renderWho={(row) => (
        <>
          <CardTap label={row.playerName} onTap={() => openPlayer(router, row.playerID)} />
          <CusImgCacheView
            url={row.playerPhoto}
            w={64}
            h={64}
            imageType={ImgCacheType.userLogo}
            defImagePath={Res.defaultAvatar}
          />
          <div className={styles.who}>
            <h3 className="ellipsis">{row.playerName}</h3>
            <p className="ellipsis">
              {[row.playerNo && `${row.playerNo}号`, row.teamName].filter(Boolean).join(' · ')}
            </p>
          </div>
        </>
      )}
    />
  )
}

/**
 * Passes the whole row to openTeam, where the players' ranking passes just an ID. The logo is
 * drawn for the router's sport.
 */
export function TeamRankView(props: Props) {
  const { router, periods } = props
  return (
    <Rankings<TeamRankGroupData>
      {...props}
      subject="球队"
      request={() =>
        new RequestTool().teamRank.compTeamRank({
          sportType: router.sportType,
          competitionID: router.competitionID,
          periods,
        })
      }
      share={(ranking) => openPoster(router, { ...ranking, kind: 'teamRanking', title: '球队榜' })}
      renderWho={(row) => (
        <>
          <CardTap label={row.teamName} onTap={() => openTeam(router, row)} />
          <TeamLogo url={row.teamLogo} sportType={router.sportType} size={60} />
          <div className={styles.who}>
            <h3 className="ellipsis">{row.teamName}</h3>
          </div>
        </>
      )}
    />
  )
}

/**
 * What the two views supply. The request may answer undefined, and a ranking may lack its name or
 * its rows; Rankings copes with each of these.
 */
interface RankingsProps<Row> extends Props {
  subject: string
  request: () => Promise<{ groupName?: string; groupData?: Row[] }[] | undefined>
  renderWho: (row: Row) => ReactNode
  /**
   * Gets all the rows in the order shown, with maxTop telling how many of them to use.
   */
  share: (ranking: { groupName?: string; rows: Row[]; maxTop: number; isAverage: boolean }) => void
}

function Rankings<Row extends PlayerRankGroupData | TeamRankGroupData>(props: RankingsProps<Row>) {
  const { router, turn, periods, request } = props
  const loader = useLoader({
    // Rankings without rows are dropped here, so that no tab leads to an empty list.
    request: async () => (await request())?.filter((ranking) => ranking.groupData?.length),
    query: [router.competitionID, turn, periods],
    // Goes by the competition alone; the turn and the filter have no say in it.
    counts: ({ competitionID }) => competitionID === router.competitionID,
  })
  // By name, so that the choice outlasts a filter that leaves other rankings out.
  const [chosen, setChosen] = useState<string>()
  // Kept apart from the chosen ranking, so the measure stays when the user changes the tab.
  const [isAverage, setIsAverage] = useState(false)
  const rankings = loader.value ?? []
  // findIndex gives -1 when nothing is chosen yet or the filter has removed the chosen ranking,
  // and Math.max makes that 0, the first tab. The name stays in chosen, so the choice comes back
  // together with its ranking.
  const index = Math.max(
    0,
    rankings.findIndex((ranking) => ranking.groupName === chosen),
  )
  // Before anything is loaded at(0) is undefined. The empty object then gives no name and, by the
  // default in rankedRows, no rows, which also hides the tabs and the share button.
  const ranking = rankings.at(index) ?? {}
  const { groupName } = ranking
  // The other rankings go along because ties between scorers are broken by figures from them, such
  // as cards and assists.
  const rows = rankedRows(ranking, rankings, isAverage)

  const share = async () => {
    // With 10 rows the whole list is shared at once; with 11 the user is asked. Giving up answers
    // undefined, and the test below then shares nothing.
    const maxTop = rows.length > SHARED_AT_ONCE ? await _askHowMany(rows.length) : rows.length
    if (maxTop) props.share({ groupName, rows, maxTop, isAverage })
  }

  return (
    <>
      {rows.length > 0 && (
        <>
          <TabBar
            look="rank"
            tabs={rankings.map((ranking) => ranking.groupName ?? '')}
            index={index}
            onChange={(at) => setChosen(rankings[at].groupName)}
          />
          <div className={styles.columns}>
            <span>排名</span>
            <span>{props.subject}</span>
            <TabBar
              look="pill"
              className={styles.measure}
              tabs={['总计', '场均']}
              index={Number(isAverage)}
              onChange={(at) => setIsAverage(at === 1)}
            />
          </div>
        </>
      )}
      <LoaderView key={chosen} loader={loader} pullDown>
        {() => (
          <ol className={styles.rows} aria-label={groupName}>
            {rows.map((row, at) => (
              <li key={at} className={styles.row}>
                <Place place={row.rankInAll || row.rank || at + 1} />
                {props.renderWho(row)}
                <data className={styles.value}>{rankValue(row, groupName, isAverage)}</data>
              </li>
            ))}
          </ol>
        )}
      </LoaderView>
      {rows.length > 0 && <ShareBtnView onTap={share} />}
    </>
  )
}

function _askHowMany(length: number): Promise<number | undefined> {
  // Counts above the length shrink to it, and the set removes the repeats: 23 rows give 10, 20,
  // 23, 23, 23 and so the choices 10, 20 and 23.
  const counts = new Set(SHARED_COUNTS.map((count) => Math.min(count, length)))
  return pickOne({ title: '分享榜单', items: [...counts], label: (count) => `前${count}名` })
}
