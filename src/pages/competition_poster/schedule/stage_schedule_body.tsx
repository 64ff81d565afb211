/*
 * Prints the schedule of one stage as a table of eight columns, with a block of rows for each
 * group or round. `_load` fetches the groups and, for a group stage shown by round, rearranges
 * them with `byRound`. The component repeats that condition to choose between three layouts:
 * league, group stage by round, and by group. `cells` fills a row in the order of `columns`, so
 * the two have to be changed together.
 */
import { Fragment } from 'react'
import { CompModeType } from '@/common/competition_enums'
import { SportType } from '@/common/sport_type'
import { PosterSectionTitle } from '@/components/poster/poster_blocks'
import { PosterData, usePosterData } from '@/components/poster/poster_data'
import {
  CompeScheduleGroup,
  type CompetitionScheduleData,
} from '@/models/competition/competition_schedule_data'
import { RequestTool } from '@/request/request_tool'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { StringTool } from '@/utils/text/string_tool'
import { TimeTool } from '@/utils/text/time_tool'
import { CompetitionPoster } from '../competition_poster'
import { hasResult, scoresOf, stateOf } from '../match_score'
import type { StagePoster } from '../open_poster'
import { type PosterColumn, PosterTable } from '../poster_table'
import { byRound, shortWeekday } from './match_days'
import styles from './schedule.module.css'

/** What two lines of their columns hold; those of the teams are narrower beside the groups' names. */
const NAME_LENGTH = 12
const NARROW_NAME_LENGTH = 10
const GROUND_LENGTH = 11
/**
 * Limits the group's name in the narrow third column, which exists only for a group stage shown by
 * round.
 */
const GROUP_LENGTH = 4

interface Props {
  competition: CompPageRouter
  poster: StagePoster
}

async function _load(
  { sportType, competitionID, seasonID }: CompPageRouter,
  { period, isGroupByRound }: StagePoster,
) {
  // The request takes a list of periods, and this poster asks for just one.
  const stages = [{ Id: period.periodID }]
  const reply = await new RequestTool().competition.compSchedulesPeriod({
    competitionID,
    periods: stages,
    seasonID,
    sportType,
  })
  const groups = reply.orTell('数据获取失败').list(CompeScheduleGroup) ?? []
  // `isGroupByRound` counts only for a group stage; in other modes the groups stay as the server
  // sent them. `byRound` also writes each match's `groupName`, which the 组别 column reads.
  return { groups: period.mode === CompModeType.group && isGroupByRound ? byRound(groups) : groups }
}

/** The whole schedule of a stage. */
export default function CompetitionScheduleQrCode({ competition, poster }: Props) {
  const { period, isGroupByRound } = poster
  const isLeague = period.mode === CompModeType.league
  // Has to agree with the condition in `_load`. If the two drifted apart, blocks arranged by round
  // could appear without the column that tells which group a match belongs to.
  const isRoundLayout = isLeague || (period.mode === CompModeType.group && isGroupByRound)
  const loader = usePosterData(() => _load(competition, poster))

  // Only the group stage by round gives its third column to group names, so only there are the
  // team names cut shorter.
  const nameLength = isRoundLayout && !isLeague ? NARROW_NAME_LENGTH : NAME_LENGTH
  // The third column holds the group, or the weekday when matches are listed by group. A league
  // needs neither, so its column has an empty title and shrinks to 15.
  const third = isRoundLayout ? (isLeague ? '' : '组别') : '星期'
  const columns: PosterColumn[] = [
    { title: '场序', width: 60, isBold: true },
    { title: '日期', width: isRoundLayout ? 110 : 85 },
    { title: third, width: isLeague ? 15 : 45 },
    { title: '开球时间', width: 85 },
    { title: '主队', align: 'right' },
    { width: 90 },
    { title: '客队', align: 'left' },
    { title: '场地', width: 100 },
  ]
  // In the round layouts the weekday moves in beside the date, which frees the third cell for the
  // group's name. A league puts false there: React draws nothing for it, but the cell keeps its
  // place, so the later cells stay under their headers.
  const cells = (match: CompetitionScheduleData) => {
    const { date, groupName } = match
    const day = TimeTool.formatDate(date, 'M月d日')
    const weekday = shortWeekday(date)
    return [
      match.id ?? '-',
      isRoundLayout ? (
        <Fragment key="day">
          {day}
          <span>{weekday}</span>
        </Fragment>
      ) : (
        day
      ),
      isRoundLayout ? !isLeague && StringTool.shorten(groupName ?? '-', GROUP_LENGTH) : weekday,
      TimeTool.formatDate(date, 'HH:mm'),
      StringTool.shorten(match.homeTeamName, nameLength),
      <Score key="score" match={match} competition={competition} />,
      StringTool.shorten(match.awayTeamName, nameLength),
      <small key="ground">{StringTool.shorten(match.stadiumName ?? '-', GROUND_LENGTH)}</small>,
    ]
  }

  return (
    <CompetitionPoster competition={competition} name={`${competition.competitionName ?? ''}\n赛程表`}>
      <PosterData loader={loader}>
        {({ groups }) => (
          <div className={styles.stage}>
            {period.name && (
              <h2>
                <span>{period.name}</span>
              </h2>
            )}
            {groups.length > 0 && (
              <PosterTable
                className={styles.matches}
                columns={columns}
                groups={groups.map(({ groupName, groupScheduleList = [] }) => ({
                  title: groupName && <PosterSectionTitle>{groupName}</PosterSectionTitle>,
                  rows: groupScheduleList.map(cells),
                }))}
              />
            )}
          </div>
        )}
      </PosterData>
    </CompetitionPoster>
  )
}

/**
 * Shows the score, or VS before there is a result, followed by the extra points in brackets when
 * there are some.
 */
function Score({ match, competition }: { match: CompetitionScheduleData; competition: CompPageRouter }) {
  // A missing side counts as 0 and the bracket appears when the sum isn't 0. Points of 4 and 3
  // give "(4-3)", a lone away 3 gives "(0-3)", and two zeros give nothing.
  const { homeScorePoint = 0, awayScorePoint = 0 } = match
  const isPlayed = hasResult(stateOf(competition.sportType, match.status))
  // `|| undefined` makes React drop the attribute for other sports. A plain false would be written
  // out as data-large="false", which an attribute selector still matches.
  return (
    <b data-large={competition.sportType === SportType.football || undefined}>
      {isPlayed ? scoresOf(match, competition).join('-') : 'VS'}
      {homeScorePoint + awayScorePoint !== 0 && <small>{`(${homeScorePoint}-${awayScorePoint})`}</small>}
    </b>
  )
}
