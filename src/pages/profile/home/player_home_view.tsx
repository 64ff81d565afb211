/*
 * Builds the first tab of a player's profile as a column of cards: results, a radar of key
 * figures, then matches, competitions and teams. Everything comes from the one details object, and
 * the match rows are also handed to the live scores hook. Four of the cards carry a button that
 * opens a fuller page for the same player. An empty list is dealt with once, in the shared Card.
 */
import { type ReactNode, useMemo } from 'react'
import { SportType } from '@/common/sport_type'
import { RMapView } from '@/components/charts/r_map_view'
import { MatchInfoCard } from '@/components/competition/cus_match_info_card_view'
import { CusCardView } from '@/components/containers/containers'
import { CusNoDataView } from '@/components/lists/empty_views'
import { MatCardView } from '@/components/match_card/mat_card_view'
import { useLiveScores } from '@/components/match_days/use_live_scores'
import { Icon } from '@/components/pictures/icons'
import { HistoryTeamRow } from '@/components/team/history_team_row'
import { RadarMapDataModel } from '@/models/content/figure_models'
import type { PlayerDetailsDataModel } from '@/models/player/player_details_data_model'
import { openCompetition } from '@/pages/competition/comp_details_view'
import { openMatch } from '@/pages/match/open_match'
import { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './home.module.css'

interface Props {
  data: PlayerDetailsDataModel
}

/**
 * The pages the "more" buttons may open; the union turns a mistyped path into a type error.
 */
type Route = '/playerStatView' | '/playerMatchView' | '/playerCompetitionView' | '/playerMoreTeamsView'
/**
 * A value may be undefined, and is passed to the chart's model as it is, not turned into 0.
 */
type Axes = [label: string, value: number | undefined][]

function _axesOf(player: PlayerDetailsDataModel): Axes {
  const { total, assisted, score, totalBoards, blocks, redCard, yellowCard, goalNum } = player
  // Any sport other than basketball, an unknown one included, gets the axes with cards and goals.
  // The order of the rows is the order in which the chart receives them.
  return player.sportType === SportType.basketball
    ? [
        ['场次', total],
        ['得分', score],
        ['篮板', totalBoards],
        ['助攻', assisted],
        ['盖帽', blocks],
      ]
    : [
        ['场次', total],
        ['红牌', redCard],
        ['黄牌', yellowCard],
        ['助攻', assisted],
        ['进球', goalNum],
      ]
}

/** A player's record, key figures, and the latest matches, competitions and teams. */
export function PlayerHomeView({ data }: Props) {
  // The defaults cover undefined only; a null list would still fail at map.
  const { schedules, competitions = [], historyTeams = [], sportType, playerID } = data
  // Memoised so that a mere redraw keeps the same match objects. Converting the rows anew each
  // time would hand the live scores hook a different list on each render.
  const matches = useMemo(() => schedules?.map((row) => row.fromMatchInfo()), [schedules])
  useLiveScores(matches)
  // Only the sport and the player's ID are passed on, not the details already loaded here.
  const more = (route: Route, text: string) => (
    <button
      type="button"
      className={styles.more}
      onClick={() => void G.pushNamedCallBack(route, PlayerDetailsPageRouter.of({ sportType, playerID }))}
    >
      {text}
      <Icon name="forward" />
    </button>
  )
  return (
    <div className={styles.cards}>
      <RadarView data={data} />
      <Card title="技术统计" more={more('/playerStatView', '更多数据')}>
        <RMapView
          className={styles.radar}
          data={_axesOf(data).map(([label, value]) => RadarMapDataModel.of({ label, value }))}
        />
      </Card>
      <Card title="比赛" more={more('/playerMatchView', '更多比赛')}>
        {matches?.map((match, at) => (
          <div key={at} className={styles.match}>
            <MatCardView match={match} showDate onTap={() => openMatch(match)} />
          </div>
        ))}
      </Card>
      <Card title="赛事" more={more('/playerCompetitionView', '更多赛事')}>
        {competitions.map((row, at) => {
          // Within this callback data means the competition and hides the player's details of the
          // same name.
          const data = row.toCompData()
          return (
            <MatchInfoCard
              key={at}
              className={styles.competition}
              compData={data}
              onTap={() => openCompetition(data.competition)}
            />
          )
        })}
      </Card>
      <Card title="球队" more={more('/playerMoreTeamsView', '更多球队')}>
        {historyTeams.map((team, at) => (
          <HistoryTeamRow key={at} team={team} sportType={sportType} />
        ))}
      </Card>
    </div>
  )
}

function Card({ title, more, children }: { title: string; more?: ReactNode; children: ReactNode }) {
  // Tells an empty mapped list from a single element such as the radar, which is never an array
  // and is drawn as given.
  const isEmpty = Array.isArray(children) && children.length === 0
  return (
    <CusCardView
      title={title}
      titleSize={36}
      titleColor="#10151D"
      titleWeight={700}
      className={styles.card}
      more={more}
    >
      {isEmpty ? <CusNoDataView height={350} bgColor="transparent" /> : children}
    </CusCardView>
  )
}

/**
 * Missing counts are shown as 0.
 */
function RadarView({ data: { win = 0, flat = 0, lose = 0, sportType } }: Props) {
  // Draws are listed for football alone: 3 wins, 1 draw and 2 losses read 3胜 1平 2负 there, and 3胜
  // 2负 in other sports.
  const results = [
    { icon: Res.iconWin, text: `${win}胜` },
    ...(sportType === SportType.football ? [{ icon: Res.iconFlat, text: `${flat}平` }] : []),
    { icon: Res.iconLose, text: `${lose}负` },
  ]
  // The text can serve as the key even when the numbers are equal, since each ends in a different
  // character.
  return (
    <Card title="战绩">
      <div className={styles.results}>
        {results.map(({ icon, text }) => (
          <span key={text}>
            <img src={icon} alt="" />
            <span className="ellipsis">{text}</span>
          </span>
        ))}
      </div>
    </Card>
  )
}
