/*
 * Draws the poster of one round: a report for each match, a points table for each group and a list
 * of leading players. `_load` fetches the round's report, joined by the competition's info when a
 * football page doesn't know about ranking points, and returns the parsed report together with the
 * `Rules` that apply. `_tableColumns` and `_tableRow` both take those rules, so headers and cells
 * are picked by the same conditions. A part whose list is missing or empty is left out.
 */
import { SportType } from '@/common/sport_type'
import { PosterSectionTitle } from '@/components/poster/poster_blocks'
import { PosterData, usePosterData } from '@/components/poster/poster_data'
import { type CompetitionScoreRankData, CompSchedulePosterModel } from '@/models/competition/score_rank'
import { RequestTool } from '@/request/request_tool'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { groupLabel } from '@/utils/sport/stage_names'
import { StringTool } from '@/utils/text/string_tool'
import { CompetitionPoster, SlantedLabel } from '../competition_poster'
import type { RoundPoster } from '../open_poster'
import { type PosterColumn, PosterTable } from '../poster_table'
import { MatchReport } from './match_report'
import styles from './report.module.css'

/**
 * The players are cut to this many rows in the order the report holds them; nothing here sorts
 * them by rank.
 */
const MOST_PLAYERS = 10

interface Props {
  competition: CompPageRouter
  poster: RoundPoster
}

/** What the columns of a points table depend on. */
type Rules = Pick<CompPageRouter, 'sportType' | 'hasRankingPoints'>

async function _load(
  { sportType, competitionID, seasonID, ...known }: CompPageRouter,
  { period, roundName }: RoundPoster,
) {
  // Only the first entry of the period's list supplies the plan, and a period without entries
  // still sends a string.
  const planID = period.dicList?.[0]?.planID ?? ''
  const { competition } = new RequestTool()
  // A match's page opens the schedule without knowing it.
  const needsInfo = known.hasRankingPoints === undefined && sportType === SportType.football
  // Both requests start together, so the extra one doesn't wait for the report. A failed info
  // request becomes undefined and the poster can still be drawn, while a failure of the report
  // itself isn't caught here.
  const [reply, info] = await Promise.all([
    competition.compScoreRankRound({
      sportType,
      competitionID,
      seasonID,
      periodID: period.periodID,
      planID,
      roundName,
    }),
    needsInfo
      ? competition.getCompetitionInfo({ competitionID, sportType, seasonID }).catch(() => undefined)
      : undefined,
  ])
  // `??` keeps a known false, which `||` would replace with the fetched value. If neither source
  // knows, the value stays undefined and the football table falls back to the plain 胜/平/负 record.
  const rules: Rules = { sportType, hasRankingPoints: known.hasRankingPoints ?? info?.hasRankingPoints }
  // A reply without data is parsed as an empty object, and the defaults in the component then
  // stand in for its missing lists.
  const { data = {} } = reply.orTell('数据获取失败')
  return { rules, report: CompSchedulePosterModel.fromJson(data, sportType) }
}

/** The results of a round, with the tables and the best players after it. */
export default function CompReportQr({ competition, poster }: Props) {
  // The rules come back with the report and aren't read from `competition`, whose
  // `hasRankingPoints` may be undefined until the info has arrived.
  const loader = usePosterData(() => _load(competition, poster))
  const isFootball = competition.sportType === SportType.football
  return (
    <CompetitionPoster competition={competition}>
      <PosterData loader={loader}>
        {({ report: { scheduleList = [], scoreRankGroupList = [], rankList = [] }, rules }) => (
          <div className={styles.report}>
            {scheduleList.length > 0 && (
              <>
                <SlantedLabel>{poster.roundTitle}</SlantedLabel>
                <h2>战报</h2>
                <ul>
                  {scheduleList.map((match, at) => (
                    <MatchReport key={at} match={match} competition={competition} />
                  ))}
                </ul>
              </>
            )}
            {scoreRankGroupList.map(({ groupName, scoreRankList = [] }, at) => (
              <section key={at}>
                <PosterSectionTitle>{`积分榜 ${groupLabel(groupName)}`.trim()}</PosterSectionTitle>
                <PosterTable
                  columns={_tableColumns(rules)}
                  groups={[{ rows: scoreRankList.map((row) => _tableRow(row, rules)) }]}
                />
              </section>
            ))}
            {rankList.length > 0 && (
              <section>
                <PosterSectionTitle>{isFootball ? '射手榜' : '得分榜'}</PosterSectionTitle>
                <PosterTable
                  columns={[
                    { title: '排名', width: 95, isBold: true },
                    { title: '姓名', width: 160, align: 'left' },
                    { title: '球队' },
                    { title: isFootball ? '进球' : '得分', width: 105, isBold: true },
                  ]}
                  groups={[
                    {
                      rows: rankList
                        .slice(0, MOST_PLAYERS)
                        .map(({ rank, playerNo, playerName = '', teamName, total }) => [
                          rank,
                          `[${playerNo ?? '-'}]${playerName}`,
                          teamName,
                          StringTool.dropZeroFraction(total),
                        ]),
                    },
                  ]}
                />
              </section>
            )}
          </div>
        )}
      </PosterData>
    </CompetitionPoster>
  )
}

/**
 * The order here must match the cells of `_tableRow`, which are joined to the columns by position
 * alone. Both layouts have six columns.
 */
function _tableColumns({ sportType, hasRankingPoints }: Rules): PosterColumn[] {
  const bold = (title: string, width: number) => ({ title, width, isBold: true })
  const team = { title: '球队' }
  if (sportType !== SportType.football) {
    return [bold('排名', 95), team, bold('场次', 95), bold('胜/负', 100), bold('胜率', 95), bold('积分', 95)]
  }
  // Ranking points split the draws into those won and those lost, so the record holds four numbers
  // instead of three and needs the wider column.
  const record = hasRankingPoints ? bold('胜/平胜/平负/负', 170) : bold('胜/平/负', 135)
  return [bold('排名', 95), team, bold('场次', 85), record, bold('得/失', 95), bold('积分', 90)]
}

/**
 * Builds the six cells of one team. For football with 3 wins, 1 draw and 2 losses the record reads
 * "3/1/2"; with ranking points and that draw counted in `flatWins` it reads "3/1/0/2".
 */
function _tableRow(row: CompetitionScoreRankData, { sportType, hasRankingPoints }: Rules) {
  // The zeros keep a missing count from being printed as "undefined" in the joined texts. Rank,
  // team name and games have no such default and are passed on as they are.
  const { wins = 0, flats = 0, flatWins = 0, flatLoses = 0, loses = 0, points = 0 } = row
  const { goalsScored = 0, fumbles = 0, winRate = 0 } = row
  const head = [row.rank, row.teamName, row.games]
  // The rate gets its percent sign without any scaling, so 75 becomes "75%".
  if (sportType !== SportType.football) return [...head, `${wins}/${loses}`, `${winRate}%`, points]
  const draws = hasRankingPoints ? [flatWins, flatLoses] : [flats]
  return [...head, [wins, ...draws, loses].join('/'), `${goalsScored}/${fumbles}`, points]
}
