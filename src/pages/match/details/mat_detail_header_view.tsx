/*
 * Draws the full header of the match page: title bar, date, both teams with the kick-off or the
 * score between them, the play button and the support bar. The loaded match supplies what is
 * fixed, such as names and stream lists, and the live cache entry, when there is one, supplies
 * status and score. Taps either go to the header's own state, which opens teams and picks the row
 * for a follow, or to callbacks that the page passes in.
 */
import { type MatchWebSocketCache, useMatchCache } from '@/cache/match_web_socket_cache'
import { ImgCacheType } from '@/common/img_cache_type'
import { NavBackButton } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { TimeKeepFlickerView, useMinutesSince } from '@/components/match_card/match_clocks'
import { useMatchFollow } from '@/components/match_card/use_match_follow'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import { MatDetailLikeView } from '@/components/support/mat_detail_like_view'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import { getScore, getStatusLine, getStoppage, isDescribed, isPreStart } from './header_figures'
import { MoreButton, TeamBadge } from './header_parts'
import { type MatDetailHeaderProps, MatDetailHeaderViewState } from './mat_detail_header_state'
import styles from './mat_detail_header_view.module.css'

/** The top of the match page. A match known only by its id shows just the ground and the way back. */
export function MatDetailHeaderView(props: MatDetailHeaderProps) {
  const state = useViewState(MatDetailHeaderViewState, props)
  const { detailModel: match, shareCallback } = props
  const entry = useMatchCache(match)
  // Decides both the middle part and the date line. It is also true for a match that was put off,
  // which is why a stoppage can show beside a kick-off time.
  const preStart = isPreStart(match, entry)
  const stoppage = getStoppage(entry?.matchInfo ?? match)
  const advert = props.headerAdvert?.imgURL
  // The match's own streams may be absent, while thirdPartySources has to be an array. One entry
  // in either is enough for the play button.
  const hasStreams = Boolean(match.sources?.length || match.thirdPartySources.length)
  // Takes off one hyphen at each end and leaves those inside: "-A-B-" becomes "A-B".
  const round = match.roundName?.replace(/^-|-$/g, '')

  // A plain function and not a component: a component defined in here would be a new type on each
  // render, and React would remount the badge each time. A team without an id has no page to open,
  // so its button is disabled.
  const team = (home: boolean) => (
    <button
      type="button"
      className={styles.team}
      disabled={!(home ? match.homeTeamID : match.awayTeamID)}
      onClick={() => state.openTeam(home)}
    >
      <TeamBadge match={match} home={home} size={104} />
      <b>{home ? match.homeTeamName : match.awayTeamName}</b>
    </button>
  )

  // The competition's name joins the title when the match has no competitionID; otherwise the
  // comparison yields false and the filter drops it. Before the start the date line holds at most
  // the stoppage, as the kick-off below shows the date itself. An unset giftSwitch counts as on,
  // since only an explicit false hides the support bar.
  return (
    <section
      className={styles.header}
      style={{ backgroundImage: `url(${Res.FB_appBarImage})` }}
      aria-label="比赛"
    >
      {advert && (
        <CusImgCacheView className={styles.advert} url={advert} imageType={ImgCacheType.ad} defImagePath="" />
      )}
      <div className={styles.bar}>
        <NavBackButton />
        <h1>
          {[match.competitionID === undefined && match.competitionName, round].filter(Boolean).join(' ')}
        </h1>
        {match.isChallengeMatch && <ChallengeMark match={match} onTap={props.challengeCallback} />}
        {shareCallback && <MoreButton onTap={shareCallback} />}
      </div>
      {isDescribed(match) && (
        <>
          <p className={styles.date}>
            {preStart
              ? stoppage && <b className={styles.stopped}>{stoppage}</b>
              : TimeTool.formatDate(match.date, 'yyyy-MM-dd HH:mm')}
          </p>
          <div className={styles.sides}>
            {team(true)}
            {preStart ? <KickOff match={match} state={state} /> : <Score match={match} entry={entry} />}
            {team(false)}
          </div>
          {hasStreams && <PlayButton mustBuy={props.mustBuyLive} onTap={props.playCallback} />}
          {match.tabs && match.giftSwitch !== false && (
            <MatDetailLikeView match={match} className={styles.support} />
          )}
        </>
      )}
    </section>
  )
}

/**
 * Opens the list of rounds of a challenge, and carries the number of rounds as a badge. At 0, or
 * before the number is known, there is no badge; from 10 on a class of its own makes room for the
 * second digit.
 */
function ChallengeMark({ match, onTap }: { match: MatDetailModel; onTap?: () => void }) {
  const { challengeMatchCount: count = 0 } = match
  // The filled picture marks the newest round, the other one an earlier round.
  const isNewest = match.challengeNewestMatchID === match.matchID
  return (
    <button type="button" className={styles.challenge} onClick={() => onTap?.()}>
      <img src={Res.png(isNewest ? 'pk_match_white' : 'pk_match_trans')} alt="擂台赛" />
      {count > 0 && <span className={cx(count >= 10 && styles.many)}>{count}</span>}
    </button>
  )
}

/**
 * Payment changes the look and the label and nothing else: the tap runs the same callback either
 * way, so whoever passes it has to deal with an unpaid stream.
 */
function PlayButton({ mustBuy, onTap }: { mustBuy?: boolean; onTap?: () => void }) {
  return (
    <Button className={cx(styles.play, mustBuy && styles.paid)} onClick={() => onTap?.()}>
      {mustBuy ? <Icon name="pauseCircle" /> : <img src={Res.matchLiveCamera} alt="" />}
      {mustBuy ? '付费观看' : '视频直播'}
    </Button>
  )
}

/**
 * Stands between the teams until the match starts, with the date, the time and the follow button.
 */
function KickOff({ match, state }: { match: MatDetailModel; state: MatDetailHeaderViewState }) {
  // The row is passed as a function, so it is worked out when the hook asks for it and not at each
  // render. After a sign-in the state refreshes the page, provided that there is a user by then.
  const { isFollow, onTap } = useMatchFollow(
    match,
    () => state.getRow(),
    () => state.onLoginEnded(),
  )
  return (
    <div className={cx(styles.middle, styles.kickOff)}>
      <p>{TimeTool.formatDate(match.date, 'yyyy年MM月dd日')}</p>
      <b>{TimeTool.formatDate(match.date, 'HH:mm')}</b>
      <Button className={styles.follow} aria-pressed={isFollow} onClick={onTap}>
        <img src={Res.png(isFollow ? 'icon_follow_white' : 'icon_follow_white_outlined')} alt="" />
        {isFollow ? '已关注' : '关注'}
      </Button>
    </div>
  )
}

/**
 * Stands between the teams once the match has started.
 */
function Score({ match, entry }: { match: MatDetailModel; entry?: MatchWebSocketCache }) {
  const live = entry?.matchInfo ?? match
  // The hook turns the start of the running half into minutes and redraws as they pass. The loaded
  // match goes in beside the entry because the length of a half is taken from it: 12 minutes into
  // a second half that starts at 45 read 57.
  const { text, blinks } = getStatusLine(match, entry, useMinutesSince(live.realTime))
  return (
    <div className={styles.middle}>
      <p className={styles.score}>{getScore(live)}</p>
      <p className={cx(styles.status, getStoppage(live) && styles.stopped)}>
        {text}
        {blinks && <TimeKeepFlickerView />}
      </p>
    </div>
  )
}
