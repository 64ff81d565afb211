/*
 * Draws a match between two teams, with the score, status line and video button in its centre.
 * `MatchCard` prepares the button, the time text and the history update, and `CusMatchCardView`
 * does the layout. Only the centre listens to the shared match cache, so a pushed score redraws it
 * without the names and badges. There each render takes a copy of the live match, reports changed
 * scores, works out the minutes and builds the status line, in that order.
 */
import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { MatchWebSocketCache, useMatchCache } from '@/cache/match_web_socket_cache'
import { ImgCacheType } from '@/common/img_cache_type'
import { MatStateType } from '@/common/match_status'
import { CardButton, CardTap } from '@/components/buttons/card_tap'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { MarqueeText } from '@/components/text/marquee_text'
import { HistoryMatchInfo } from '@/models/match/history_match_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { WatchHistoryReqService } from '@/service/watch_history_req_service'
import { Res } from '@/utils/look/res'
import styles from './cus_match_card_view.module.css'
import { matchDateText, statusLineOf, videoTextOf } from './match_card_status'
import { isInHalf } from './match_card_texts'
import { TimeKeepFlickerView, useMinutesSince } from './match_clocks'

interface MatchCardProps {
  matchData: MatInfoDataModel
  onTap?: () => void
  onBtnPressed?: () => void
}

/**
 * The extra fields let another list reuse the card with its own button, time text and score
 * handling.
 */
interface Props extends MatchCardProps {
  /** Without one there is no button. Its words follow the match. */
  btnText?: string
  btnIcon?: ReactNode
  timeText?: string
  /** Called when the match's live copy appears, and when its score or status changes. */
  onScoreUpdate?: (score: HistoryMatchInfo) => void
}

/** The card of a team's schedule. It is live once its page has subscribed to the match. */
export function MatchCard(props: MatchCardProps) {
  const match = props.matchData
  const isPlaying = match.matchStatus === MatStateType.playing
  const hasEnded = match.matchStatus === MatStateType.end
  // A match that is over gets the camera only if a video of it exists, in either of two forms.
  const hasCamera = isPlaying || (hasEnded && (match.isHaveCollectVideo || match.isHaveRecord))
  // The icon has three cases: the camera when there is something to watch, an empty `<i>` for a
  // match that isn't over, and nothing for one that ended without a recording. A running match
  // gets no date text.
  return (
    <CusMatchCardView
      {...props}
      btnText={videoTextOf(match)}
      btnIcon={hasCamera ? <img src={Res.matchLiveCamera} alt="" /> : !hasEnded && <i />}
      timeText={isPlaying ? undefined : matchDateText(match)}
      // A score isn't a visit: the match keeps its day in the watch history.
      onScoreUpdate={(score) =>
        new WatchHistoryReqService().saveMatch(score, { editUpdateTime: false, isInsert: false })
      }
    />
  )
}

/**
 * The remaining fields are gathered in `match` just for the heading and the ID. The centre gets
 * the untouched props, as it needs the original model to find the cache entry.
 */
export function CusMatchCardView(props: Props) {
  const { homeTeamName = '', homeTeamPhoto, awayTeamName = '', awayTeamPhoto, ...match } = props.matchData
  return (
    <article className={styles.card} data-match={match.matchID}>
      <CardTap label={`${homeTeamName} 对 ${awayTeamName}`} onTap={props.onTap} />
      <h3 className="ellipsis">{match.competitionName}</h3>
      <Team name={homeTeamName} photo={homeTeamPhoto} isHome />
      <Centre {...props} />
      <Team name={awayTeamName} photo={awayTeamPhoto} />
    </article>
  )
}

function Team({ name, photo, isHome }: { name: string; photo?: string; isHome?: boolean }) {
  return (
    <div className={styles.team}>
      <CusImgCacheView
        url={photo}
        imageType={ImgCacheType.teamLogo}
        isHome={isHome}
        w={95}
        h={95}
        fit="contain"
      />
      <MarqueeText text={name} className={styles.name} />
    </div>
  )
}

/** The minutes played in a football half: since its kick-off, or without one, counted on in the entry. */
function useHalfMinutes(live: MatInfoDataModel, entry?: MatchWebSocketCache): number | undefined {
  // Without an entry nothing is running, so a card outside the push shows no minutes.
  const isRunning = entry !== undefined && isInHalf(live)
  // The hook is called in any case and is given undefined to stand still, as hooks can't be
  // skipped.
  const sinceKickOff = useMinutesSince(isRunning ? live.realTime : undefined)
  // Used only when there is no kick-off time to go by. The entry holds seconds: 2730 gives minute
  // 45, and the spare 30 seconds are dropped.
  const counted =
    isRunning && sinceKickOff === undefined && entry.time !== undefined
      ? Math.floor(entry.time / 60)
      : undefined
  // Moves the minute on by itself when no push does. From minute 45 the timer writes 46 * 60 =
  // 2760 and notifies, the next render counts 46, and that starts a new timer. It writes a fixed
  // value instead of adding 60, so two cards on the same entry don't count the minute twice.
  useEffect(() => {
    if (!entry || counted === undefined) return
    const timer = setTimeout(() => {
      entry.time = (counted + 1) * 60
      entry.notifyListeners()
    }, 60_000)
    // Stops the old timer when a push changes the minute, when a kick-off time turns up, or when
    // the card goes. A push within the same minute leaves it running.
    return () => clearTimeout(timer)
  }, [entry, counted])
  return sinceKickOff ?? counted
}

function useScoreReport(live: MatInfoDataModel | undefined, onScoreUpdate: Props['onScoreUpdate']): void {
  // Taken apart into plain values because `live` is a new copy on each render. As a dependency,
  // the object itself would cause a report every time.
  const {
    matchID,
    sportType,
    homeScoreAll,
    awayScoreAll,
    status,
    matchStatus,
    homeScorePoint,
    awayScorePoint,
  } = live ?? {}
  // Lets the effect call the latest callback without depending on it. `MatchCard` passes a new
  // function on each render, which would otherwise trigger a report.
  const report = useEffectEvent((score: HistoryMatchInfo) => onScoreUpdate?.(score))
  useEffect(() => {
    // Also covers the time before there is a live copy, when all the fields are undefined.
    if (matchID === undefined) return
    const scores = { homeScoreAll, awayScoreAll, homeScorePoint, awayScorePoint }
    report(HistoryMatchInfo.of({ matchID, sportType, status, matchStatus, ...scores }))
  }, [matchID, sportType, homeScoreAll, awayScoreAll, status, matchStatus, homeScorePoint, awayScorePoint])
}

function Centre({ matchData, timeText, btnText, btnIcon, onBtnPressed, onScoreUpdate }: Props) {
  const entry = useMatchCache(matchData)
  // A copy, so that filling in `proceedTime` on the next line leaves the shared match alone.
  const live = MatchWebSocketCache.liveOf(matchData).clone()
  // Fills the gap only: a time that the match already has is kept.
  live.proceedTime ??= entry?.time
  // Passes undefined until there is an entry, so the score that came with the list isn't reported
  // as an update.
  useScoreReport(entry && live, onScoreUpdate)
  const minutes = useHalfMinutes(live, entry)
  const line = statusLineOf(live, timeText, entry && { pausedType: entry.pausedType, minutes })
  // `btnText` decides only whether there is a button. Its words are worked out again from the live
  // copy, so they change with the match even if the parent doesn't render. A missing score shows
  // as 0 once the match counts as having one.
  return (
    <div className={styles.centre} data-state={MatStateType[live.matchStatus]}>
      {live.hasScore ? (
        <p className={styles.score}>
          <span data-score="home">{live.homeScoreAll ?? 0}</span>
          <i />
          <span data-score="away">{live.awayScoreAll ?? 0}</span>
        </p>
      ) : (
        <img className={styles.vs} src={Res.vs} alt="vs" />
      )}
      <p className={styles.status}>
        {line.status}
        {line.time && (
          <span>
            {line.time}
            {line.isRunning && <TimeKeepFlickerView />}
          </span>
        )}
      </p>
      {btnText && (
        <CardButton className={styles.video} onTap={onBtnPressed}>
          {btnIcon}
          {videoTextOf(live)}
        </CardButton>
      )}
    </div>
  )
}
