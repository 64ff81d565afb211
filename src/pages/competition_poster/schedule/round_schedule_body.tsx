/*
 * Draws the matches of one round day by day, in one of two looks chosen by `poster.kind`: a
 * schedule or a calendar of fixtures. `_load` requests the round and lets `byDay` turn the groups
 * into pairs of a day's label and its matches. The page makes a section of each pair, and a match
 * becomes a `Side`, a `Middle` and another `Side`. Both looks share the request and the rows; they
 * differ in the heading and in how `Middle` shows time and score.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { MatchStatusType } from '@/common/match_status'
import { PlayerShirtColor } from '@/components/match_card/player_shirt_color'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { PosterSectionTitle } from '@/components/poster/poster_blocks'
import { PosterData, usePosterData } from '@/components/poster/poster_data'
import type { CompetitionScheduleData } from '@/models/competition/competition_schedule_data'
import { RequestTool } from '@/request/request_tool'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { TimeTool } from '@/utils/text/time_tool'
import { CompetitionPoster, SlantedLabel } from '../competition_poster'
import { hasResult, scoresOf, stateOf } from '../match_score'
import type { RoundPoster } from '../open_poster'
import { Pin } from '../pin'
import { byDay } from './match_days'
import styles from './schedule.module.css'

interface Props {
  competition: CompPageRouter
  poster: RoundPoster
}

async function _load({ competitionID, sportType }: CompPageRouter, poster: RoundPoster) {
  const { period, roundName, roundMatches } = poster
  // The round's number is taken from the last match that has one, so matches without a number are
  // passed over and a round 0 still counts. If no match has a number the field is undefined, and
  // the round is described by its plan and name alone.
  const round = {
    roundGroupValue: roundMatches.findLast((match) => match.roundNum !== undefined)?.roundNum,
    planID: period.dicList?.[0]?.planID,
    roundName,
  }
  const { competition } = new RequestTool()
  const groups = await competition.getCompScheduleData({
    competitionID,
    mode: period.mode,
    periodID: period.periodID,
    sportType,
    ...round,
  })
  // Spreading the map gives an array of label and matches that the page can map over, with the
  // days still in date order.
  return [...byDay(groups)]
}

/** The matches of a round by day: `CompRoundSchedQr`, and as a calendar of its fixtures `CompCalQr`. */
export default function CompRoundSchedQr({ competition, poster }: Props) {
  const { period, kind, roundTitle } = poster
  const loader = usePosterData(() => _load(competition, poster))
  // The two looks name the round in different places: the calendar puts `roundTitle` in the title
  // under a plain competition name, while the schedule adds the round after a line break in the
  // name.
  const isCalendar = kind === 'fixturesCalendar'
  const { competitionName = '' } = competition
  // Either name may be missing without leaving "undefined" in the text. A period 小组赛 whose first
  // entry is 第2轮 gives 小组赛第2轮, to which the schedule adds 赛程表.
  const round = `${period.name ?? ''}${period.dicList?.[0]?.name ?? ''}`
  return (
    <CompetitionPoster
      competition={competition}
      name={isCalendar ? competitionName : `${competitionName}\n${round}赛程表`}
      title={
        isCalendar && (
          <>
            <SlantedLabel>{roundTitle}</SlantedLabel>
            <p className={styles.calendar}>对阵日程表</p>
          </>
        )
      }
    >
      <PosterData loader={loader}>
        {(days) => (
          <div className={styles.days}>
            {days.map(([label, matches], at) => (
              <section key={label}>
                <PosterSectionTitle className={styles.day} isOnBackground={at === 0}>
                  {label}
                </PosterSectionTitle>
                <ul>
                  {matches.map((match, row) => (
                    <li key={row} className={styles.match}>
                      <Side
                        name={match.homeTeamName}
                        logo={match.homeTeamPhoto}
                        kit={match.homeClothesColor}
                        isHome
                      />
                      <Middle {...{ match, competition, isCalendar }} />
                      <Side
                        name={match.awayTeamName}
                        logo={match.awayTeamPhoto}
                        kit={match.awayClothesColor}
                      />
                    </li>
                  ))}
                </ul>
              </section>
            ))}
          </div>
        )}
      </PosterData>
    </CompetitionPoster>
  )
}

interface SideProps {
  name?: string
  logo?: string
  kit?: number
  isHome?: boolean
}

/**
 * Draws one team with its logo and name. `isHome` defaults to false, so the away side leaves it
 * out, and it affects both the logo view and the choice of shirt.
 */
function Side({ name, logo, kit, isHome = false }: SideProps) {
  // The lookup takes the kit's number as text, and the shirt is drawn only when an image comes
  // back.
  const shirt = PlayerShirtColor.getShirtColorS2Img(kit?.toString(), isHome)
  return (
    <div className={styles.side}>
      <span>
        <CusImgCacheView url={logo} w={50} h={50} imageType={ImgCacheType.teamLogo_64} isHome={isHome} />
        {shirt && <img src={shirt} alt="" />}
      </span>
      <b>{name}</b>
    </div>
  )
}

interface MiddleProps {
  match: CompetitionScheduleData
  competition: CompPageRouter
  isCalendar: boolean
}

/**
 * The calendar has a single slot that holds either the score or the kick-off time. The schedule
 * shows the time in both cases, with the score or VS below it.
 */
function Middle({ match, competition, isCalendar }: MiddleProps) {
  const state = stateOf(competition.sportType, match.status)
  const time = TimeTool.formatDate(match.date, 'HH:mm')
  // This test also looks at the match itself and is used by the calendar alone, while the schedule
  // goes by `state`. The two aren't interchangeable, so a change to one look doesn't carry over to
  // the other.
  const hasScore = MatchStatusType.hasScore(competition.sportType, match.status, match)
  // Worked out for every match but printed only when the test of the current look passes. Scores
  // of 2 and 1 read "2 - 1" in the calendar and "2-1" in the schedule.
  const scores = scoresOf(match, competition)
  return (
    <div className={styles.middle}>
      {isCalendar ? (
        <strong data-small>{hasScore ? scores.join(' - ') : time}</strong>
      ) : (
        <>
          <time>{time}</time>
          <strong>{hasResult(state) ? scores.join('-') : 'VS'}</strong>
        </>
      )}
      {match.stadiumName && (
        <small>
          <Pin />
          {match.stadiumName}
        </small>
      )}
    </div>
  )
}
