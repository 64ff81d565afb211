/*
 * Draws a team's statistics page: a record or key players on top, then the menus, the filter with
 * the team's totals, and a table of the players. `TeamDataState` holds the loaded figures and what
 * is selected; the components here read from it and hand taps back to it, keeping no state of
 * their own. Football and basketball figures arrive in separate optional fields, and most parts
 * choose what to draw by which field is filled.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CustomCircleView } from '@/components/charts/custom_circle_view'
import { CusCardView } from '@/components/containers/containers'
import { CusLoadingView, CusNoDataView } from '@/components/lists/empty_views'
import { PhaseView } from '@/components/lists/loader_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { PlayerInfoDataModel } from '@/models/player/player_info_data_model'
import type { TeamFtbStatDataModel } from '@/models/team/team_stat_data'
import { useViewState } from '@/platform/view_state'
import { PlayerDetailsPageRouter, type TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { basketballCells, footballCells, type StatCell } from './stat_groups'
import styles from './team_data.module.css'
import { STAT_MENU, TeamDataState, type TeamStats, TYPE_MENU } from './team_data_state'
import { ZhenrongDataTableView } from './zhenrong_data_table_view'

/** A team's figures, and those of its players. */
export default function TeamDataView(props: { args: TeamDetailsPageRouter }) {
  const state = useViewState(TeamDataState, props)
  const { loader, isFootball, stats } = state
  // Figures that are already there stay on the page while others load, with a loading sign added.
  // In any phase but `ready` and `loading` the phase view takes the whole page, even if `stats`
  // still holds something.
  if (!stats || (loader.phase !== 'ready' && loader.phase !== 'loading')) {
    return (
      <div className={styles.lack}>
        <PhaseView of={loader} />
      </div>
    )
  }
  // Either one may be undefined, so both are read with `?.` below, and the players' table takes
  // the football line-up first and the basketball players otherwise.
  const { football, basketball } = stats
  return (
    <div className={styles.page}>
      {loader.phase === 'loading' && (
        <div className={styles.busy}>
          <CusLoadingView />
        </div>
      )}
      {isFootball ? (
        <Record stats={football} />
      ) : (
        <KeyPlayers players={basketball?.bestPlayers} args={props.args} />
      )}
      <div className={styles.menus}>
        {!isFootball && (
          <Menu items={STAT_MENU} index={state.statIndex} onTap={(index) => state.selectStat(index)} />
        )}
        <Menu items={TYPE_MENU} index={state.typeIndex} onTap={(index) => state.selectType(index)} />
      </div>
      <section className={styles.stats}>
        <Filter state={state} stats={stats} />
        <Table {...stats} />
      </section>
      <ZhenrongDataTableView
        sportType={props.args.sportType}
        players={football?.fbTeamLineUpStatsData ?? basketball?.btbTeamPlayersStatsData}
      />
    </div>
  )
}

function Record({ stats }: { stats?: TeamFtbStatDataModel }) {
  // Without a record all four are 0, so the rings are still drawn, each with the text 0 and a
  // `maxValue` of 0. `total` is read as sent and not added up from the other three, so 6 wins with
  // a total of 10 are drawn as 6 out of 10.
  const { totalWin = 0, totalFlat = 0, totalDefeat = 0, total = 0 } = stats ?? {}
  const rings: [string, number, string][] = [
    ['胜', totalWin, '#F5483B'],
    ['平', totalFlat, '#3465FF'],
    ['负', totalDefeat, '#2FB457'],
  ]
  return (
    <CusCardView title="球队战绩" titleWeight={700} className={styles.card}>
      <div className={styles.rings}>
        {rings.map(([label, value, color]) => (
          <span key={label}>
            {label}
            <CustomCircleView value={value} maxValue={total} text={String(value)} progressColor={color} />
          </span>
        ))}
      </div>
    </CusCardView>
  )
}

function KeyPlayers({
  players = [],
  args,
}: {
  players?: PlayerInfoDataModel[]
  args: TeamDetailsPageRouter
}) {
  const { sportType, competitionID, seasonID } = args
  const open = (playerID?: number) =>
    G.pushNamed('playerDetails', PlayerDetailsPageRouter.of({ sportType, playerID, competitionID, seasonID }))
  // The buttons are keyed by position because `playerID` is optional and cannot tell all players
  // apart. The empty notice covers both a missing list and one without players.
  return (
    <CusCardView title="关键球员" titleWeight={700} className={styles.card}>
      {players.length === 0 && <CusNoDataView height={240} />}
      <div className={styles.players}>
        {players.map((player, at) => (
          <button key={at} type="button" onClick={() => open(player.playerID)}>
            <CusImgCacheView
              url={player.photo}
              imageType={ImgCacheType.playerLogo_120}
              defImagePath={Res.homeDefaultImg}
              w={120}
              h={120}
            />
            <b className="ellipsis">{player.playerName ?? '暂无'}</b>
            <span>
              {player.statsName ?? '-'} / {player.value ?? '-'}
            </span>
          </button>
        ))}
      </div>
    </CusCardView>
  )
}

interface MenuProps {
  items: { name: string }[]
  /**
   * The position in `items`, not an ID, so it has to match the order of the menu that is passed
   * in.
   */
  index: number
  /** Told of every tap, also on the chosen item. */
  onTap: (index: number) => void
}

/**
 * The names serve as React keys, so they must differ within one menu. The chosen item changes only
 * when the owner passes a new `index`.
 */
function Menu({ items, index, onTap }: MenuProps) {
  return (
    <div className={styles.menu}>
      {items.map(({ name }, at) => (
        <button key={name} type="button" aria-pressed={at === index} onClick={() => onTap(at)}>
          {name}
        </button>
      ))}
    </div>
  )
}

function Filter({ state, stats }: { state: TeamDataState; stats: TeamStats }) {
  const { isRegular, seasons, season, competition } = state
  // The football groups are a list, and an empty list is truthy, so its length is tested; the
  // basketball totals are a single object whose presence is enough.
  const hasStats = (stats.football?.fbTeamStats ?? []).length > 0 || stats.basketball?.btbTeamStats
  // With no season to pick and no figures to narrow down, the filter would be two buttons without
  // a use. If there are figures but no seasons it stays, and shows `-` where no season is set.
  if (isRegular && seasons.length === 0 && !hasStats) return null
  return (
    <div className={styles.filter}>
      <button type="button" onClick={() => void state.pickSeason()}>
        {season ?? '-'}
      </button>
      {isRegular && (
        <button type="button" onClick={() => void state.pickCompetition()}>
          <span className="ellipsis">{competition?.competitionName}</span>
        </button>
      )}
    </div>
  )
}

function Table({ football, basketball }: TeamStats) {
  const groups = football?.fbTeamStats ?? []
  const totals = basketball?.btbTeamStats
  // Basketball totals win if they are there. The notice for no data therefore appears only when
  // there are neither totals nor football groups.
  if (totals) return <Grid cells={basketballCells(totals)} />
  if (groups.length === 0) return <CusNoDataView height={350} />
  // A name like `A/B` gets a line break after the slash, which is visible only if the heading's
  // style preserves line breaks.
  return groups.map((group, at) => (
    <div key={at} className={styles.group}>
      <h3>{group.groupName?.replaceAll('/', '/\n')}</h3>
      <Grid cells={footballCells(group)} />
    </div>
  ))
}

/**
 * Cells are keyed by position, since football labels come from the data and may be empty or
 * repeated.
 */
function Grid({ cells }: { cells: StatCell[] }) {
  return (
    <dl className={styles.grid}>
      {cells.map(({ label, text }, at) => (
        <div key={at}>
          <dd>{text}</dd>
          <dt className="ellipsis">{label}</dt>
        </div>
      ))}
    </dl>
  )
}
