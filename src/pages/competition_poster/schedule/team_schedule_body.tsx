/*
 * Lists the matches of one team on a poster. The loader requests the schedule for the poster's
 * `teamIDs`, and `Match` draws each entry as a header with date, weekday and ground above a bar
 * with the time, both teams and the score. The matches keep the order of the reply, as nothing
 * here sorts or groups them.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { PosterData, usePosterData } from '@/components/poster/poster_data'
import type { TeamScheduleDetailModel } from '@/models/team/team_sched_model'
import { RequestTool } from '@/request/request_tool'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { StringTool } from '@/utils/text/string_tool'
import { TimeTool } from '@/utils/text/time_tool'
import { CompetitionPoster } from '../competition_poster'
import { hasResult, scoresOf, stateOf } from '../match_score'
import type { TeamPoster } from '../open_poster'
import { Pin } from '../pin'
import { shortWeekday } from './match_days'
import styles from './team_schedule.module.css'

/** What two lines beside the logo hold. */
const NAME_LENGTH = 10
const GROUND_LENGTH = 9

interface Props {
  competition: CompPageRouter
  poster: TeamPoster
}

/** All matches of one team. */
export default function CompTeamSchedQr({ competition, poster }: Props) {
  const { competitionID, seasonID, sportType } = competition
  const loader = usePosterData(async () => {
    // Renamed because `competition` is already the prop that the rest of the component uses.
    const { competition: request } = new RequestTool()
    const schedule = await request.getTeamCompetitionSchedule({
      competitionID,
      seasonID,
      sportType,
      teamIDs: poster.teamIDs,
    })
    // Keeps a missing reply apart from a team without matches: the first is passed on as it is,
    // the second becomes an empty list and so an empty poster body.
    return schedule && (schedule.schedule ?? [])
  })
  return (
    <CompetitionPoster
      competition={competition}
      title={
        <div className={styles.title}>
          <p>{poster.teamName}</p>
          <h2>赛程表</h2>
        </div>
      }
    >
      <PosterData loader={loader}>
        {(matches) => (
          <ul className={styles.matches}>
            {matches.map((match, at) => (
              <Match key={at} match={match} competition={competition} />
            ))}
          </ul>
        )}
      </PosterData>
    </CompetitionPoster>
  )
}

/**
 * The one `date` feeds three texts: month and day, weekday, and kick-off time. The year isn't
 * printed, and the ground is left out with its pin when there is none.
 */
function Match({ match, competition }: { match: TeamScheduleDetailModel; competition: CompPageRouter }) {
  const { date, stadium, homeScorePoint, awayScorePoint } = match
  // These entries carry their status in `matchState`. Without a result the bar shows VS, and the
  // points are held back as well.
  const isPlayed = hasResult(stateOf(competition.sportType, match.matchState))
  // One side's points are enough, since `??` moves on to the away side when the home side has
  // none. A lone away 3 is printed as "0-3", and because the test is for undefined, zeros that
  // were sent appear as "0-0".
  const hasPoints = isPlayed && (homeScorePoint ?? awayScorePoint) !== undefined
  return (
    <li>
      <header>
        <time>{TimeTool.formatDate(date, 'MM-dd')}</time>
        <Arrows />
        <b>{shortWeekday(date)}</b>
        {stadium && (
          <span>
            <Pin />
            {StringTool.shorten(stadium, GROUND_LENGTH)}
          </span>
        )}
      </header>
      <div className={styles.bar}>
        <time>{TimeTool.formatDate(date, 'HH:mm')}</time>
        <b data-home>{StringTool.shorten(match.homeTeamName, NAME_LENGTH)}</b>
        <CusImgCacheView url={match.homeTeamLogo} w={50} h={50} imageType={ImgCacheType.teamLogo_64} isHome />
        <p>
          <b>{isPlayed ? scoresOf(match, competition).join('-') : 'VS'}</b>
          {hasPoints && <small>{`${homeScorePoint ?? 0}-${awayScorePoint ?? 0}`}</small>}
        </p>
        <CusImgCacheView url={match.awayTeamLogo} w={50} h={50} imageType={ImgCacheType.teamLogo_64} />
        <b>{StringTool.shorten(match.awayTeamName, NAME_LENGTH)}</b>
      </div>
    </li>
  )
}

/**
 * Three chevrons drawn in one path. They are decoration between the date and the weekday, so they
 * are hidden from screen readers.
 */
const Arrows = () => (
  <svg viewBox="0 0 36 17" className={styles.arrows} aria-hidden="true">
    <path d="M2 2l7 6.5L2 15M14 2l7 6.5-7 6.5M26 2l7 6.5-7 6.5" />
  </svg>
)
