/*
 * Draws the cards for a match whose poster has no sections to show. Both cards are put together
 * from the same parts, teams and venue, and differ in size and in where the date stands. The plain
 * card looks at the match's state: VS before the start, and the score with its status text in any
 * other state. The large card shows VS whatever the state is.
 */
import { MatchStatusType, MatStateType } from '@/common/match_status'
import { SportType } from '@/common/sport_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { isShowPlayTime } from '@/service/match_details/status_text'
import { Res } from '@/utils/look/res'
import { PlaytimeTool } from '@/utils/text/playtime_tool'
import { StringTool } from '@/utils/text/string_tool'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './match_poster.module.css'

/**
 * Indexed by `getDay()`, which counts from 0 for Sunday, so 日 has to come first. A Wednesday is 3
 * and gives 三.
 */
const WEEKDAYS = '日一二三四五六'
/** What two lines hold, of small and of large letters. */
const [NAME_LENGTH, LARGE_NAME_LENGTH] = [18, 12]

interface Props {
  match: MatDetailModel
}

/** A match that hasn't begun, or won't for now. */
export function MatchCard({ match }: Props) {
  const date = TimeTool.tryParse(match.date)
  // The weekday is written into the pattern before formatting, so the formatter must leave these
  // characters as they are. A date that is missing or can't be parsed leaves the time empty.
  const time = date && TimeTool.formatData(date, `yyyy-MM-dd          周${WEEKDAYS[date.getDay()]} HH:mm`)
  return (
    <section className={styles.match}>
      <p className={styles.kickOff}>
        开赛时间
        <time>{time}</time>
      </p>
      <div className={styles.teams}>
        <Team match={match} isHome />
        {match.matchStatus === MatStateType.noStart ? <Versus /> : <Score match={match} />}
        <Team match={match} />
      </div>
      <Venue match={match} />
    </section>
  )
}

/** The same with large logos and a large date. */
export function NewMatchCard({ match }: Props) {
  // The larger letters leave room for fewer of them, so both names are limited to 12 and not to
  // the usual 18.
  return (
    <section className={styles.match} data-large>
      <div className={styles.teams}>
        <Team match={match} isHome nameLength={LARGE_NAME_LENGTH} />
        <Versus />
        <Team match={match} nameLength={LARGE_NAME_LENGTH} />
      </div>
      <p className={styles.date}>
        <b>{TimeTool.formatDate(match.date, 'MM/dd')}</b>
        <time>{TimeTool.formatDate(match.date, 'HH:mm')}</time>
      </p>
      <Venue match={match} />
    </section>
  )
}

const Versus = () => <img className={styles.versus} src={Res.png('match_poster_vs')} alt="VS" />

function Team({
  match,
  isHome,
  nameLength = NAME_LENGTH,
}: Props & { isHome?: boolean; nameLength?: number }) {
  const [name, photo] = isHome
    ? [match.homeTeamName, match.homeTeamPhoto]
    : [match.awayTeamName, match.awayTeamPhoto]
  return (
    <div className={styles.team}>
      <CusImgCacheView
        url={photo}
        fit="contain"
        defImagePath={Res.png(isHome ? 'default_home_team' : 'default_away_team')}
      />
      <h2>{StringTool.shorten(name, nameLength)}</h2>
    </div>
  )
}

/**
 * A match without a score shows VS here too, but keeps its status text below.
 */
function Score({ match }: Props) {
  const { sportType, status, homeScorePoint = 0, awayScorePoint = 0, proceedTime = 0 } = match
  // Missing points count as 0, and the line needs a sum above 0: 5 and 4 show it, 0 and 0 don't.
  // The sport is checked first, so points of another sport never appear as penalties.
  const hasShootOut = sportType === SportType.football && homeScorePoint + awayScorePoint > 0
  // The clock needs basketball, a status that shows playing time, and more than 1 in
  // `proceedTime`. A missing time counts as 0 and so hides it.
  const hasClock = sportType === SportType.basketball && isShowPlayTime(sportType, status) && proceedTime > 1
  return (
    <div className={styles.score}>
      {match.hasScore ? (
        <b>
          {match.homeScoreAll ?? 0}
          <i>:</i>
          {match.awayScoreAll ?? 0}
        </b>
      ) : (
        <Versus />
      )}
      {hasShootOut && <small>{`( 点球 ${homeScorePoint} - ${awayScorePoint} )`}</small>}
      <small>
        {MatchStatusType.getStatusStr(sportType, status, match)}
        {hasClock && <em>{`${PlaytimeTool.formatTime(proceedTime)}'`}</em>}
      </small>
    </div>
  )
}

function Venue({ match: { stadiumName } }: Props) {
  // 未设置 says that no venue is set. It is treated like a missing name, so that the poster doesn't
  // print it as a place.
  if (!stadiumName || stadiumName === '未设置') return null
  return (
    <p className={styles.venue}>
      <img src={Res.position} alt="" />
      <span className="ellipsis">{stadiumName}</span>
    </p>
  )
}
