/*
 * Draws a match as a list row with badges, team names, scores, state and a bottom bar that can
 * lead to the competition. The given record feeds the fixed parts, while LiveColumns alone looks
 * into the push cache and picks either the cached record or the given one. Scores, winner,
 * brackets and label are all reckoned from that one pick, so they belong to the same moment.
 * Names, the removed mark and the star stay with the given record.
 */
import { MatchWebSocketCache, useMatchCache } from '@/cache/match_web_socket_cache'
import { ImgCacheType } from '@/common/img_cache_type'
import { MatchStatusType, MatStateType } from '@/common/match_status'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import { MarqueeText } from '@/components/text/marquee_text'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { openCompetition } from '@/pages/competition/comp_details_view'
import { MatDetailView } from '@/pages/match/mat_details_view'
import { cx } from '@/platform/class_names'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { SportTool } from '@/utils/sport/sport_tool'
import { TimeTool } from '@/utils/text/time_tool'
import { CusNoticeView } from './cus_notice_view'
import { MatStateTimeView } from './mat_state_time_view'
import styles from './match_card.module.css'
import { bracketsOf, liveLabelOf, type Side, winnerOf } from './match_card_texts'
import { PlayerShirtColor } from './player_shirt_color'

interface Props {
  match: MatInfoDataModel
  onTap?: () => void
  /** Without the bottom bar the card is lower. */
  showCompetitionName?: boolean
  /**
   * Has no effect while the match is being played, when a pause may stand in the place of the
   * date.
   */
  showDate?: boolean
  /** The bottom bar names the court in place of the competition. */
  showPosition?: boolean
  showShirtImg?: boolean
  /** Gives the bottom bar a "more" button. */
  expansionOnTap?: () => void
  /**
   * Keeps to the given record even when the cache holds an entry for the match.
   */
  notUsePushCache?: boolean
}

/**
 * Home comes first. The spoken title, the rows of teams and the grid row of each shirt all rely on
 * this order.
 */
const SIDES: Side[] = ['home', 'away']

/**
 * An empty name is replaced as well as a missing one.
 */
const _teamName = (match: MatInfoDataModel, side: Side) => match[`${side}TeamName`] || '待定'

/** The row of every match list. A push draws only the scores and the state of its own match again. */
export function MatCardView(props: Props) {
  const { match, onTap, showCompetitionName = true, showShirtImg, expansionOnTap } = props
  // The button that opens the match has no text inside, so this becomes its label, as in 滨江星火 对
  // 西溪白鹭.
  const title = SIDES.map((side) => _teamName(match, side)).join(' 对 ')
  return (
    <article className={styles.card} data-match={match.matchID}>
      <button
        type="button"
        className={styles.open}
        aria-label={title}
        onClick={onTap}
        onPointerDown={MatDetailView.preloadAll}
      />
      <div className={styles.upper}>
        {SIDES.map((side) => (
          <CusImgCacheView
            key={side}
            url={match[`${side}TeamPhoto`]}
            imageType={ImgCacheType.matchLogo}
            defImagePath={Res.png(side === 'home' ? 'default_home_team' : 'default_away_team')}
            fit="contain"
            className={styles.badge}
          />
        ))}
        {showShirtImg && SIDES.map((side) => <Shirt key={side} match={match} side={side} />)}
        <LiveColumns {...props} />
      </div>
      <div className={styles.lower}>
        {showCompetitionName && <BottomBar {...props} />}
        {showCompetitionName && expansionOnTap && (
          <button type="button" className={styles.more} aria-label="更多" onClick={expansionOnTap}>
            <Icon name="more" />
          </button>
        )}
        {match.isChallengeMatch && (
          <span className={styles.challenge}>
            <b>PK</b>擂台赛(第{match.challengeMatchNum ?? 1}轮)
          </span>
        )}
      </div>
    </article>
  )
}

function Shirt({ match, side }: { match: MatInfoDataModel; side: Side }) {
  // A missing colour goes in as the text "undefined", and an empty answer leaves the shirt out.
  // The grid row is the side's place in SIDES plus one: 1 for home, 2 for away.
  const shirt = PlayerShirtColor.getShirtColorS2Img(String(match[`${side}ClothesColor`]), side === 'home')
  return (
    shirt && <img src={shirt} alt="" className={styles.shirt} style={{ gridRow: SIDES.indexOf(side) + 1 }} />
  )
}

function LiveColumns({ match, showDate, notUsePushCache }: Props) {
  // Called before the opt-out is looked at, because React needs the same hooks in the same order
  // on each draw.
  const cached = useMatchCache(match)
  const entry = notUsePushCache ? undefined : cached
  const live = entry ? MatchWebSocketCache.liveOf(match) : match

  const isPlaying = live.matchStatus === MatStateType.playing
  // Without a score the star is drawn instead, so a match can be followed from its card before it
  // begins or while it is postponed.
  const hasScore = isPlaying || live.matchStatus === MatStateType.end
  const scores = { home: live.getCheckedHomeScoreAll(), away: live.getCheckedAwayScoreAll() }
  // Undefined before the end and in a draw, which leaves the result attribute off both teams.
  const winner = winnerOf(live)
  const brackets = bracketsOf(live)
  // Both brackets are equally wide, so that the totals line up.
  const bracketDigits = String(Math.max(brackets?.home ?? 0, brackets?.away ?? 0)).length
  const label = liveLabelOf(live)
  // The pause type is read from the cache entry and not from the record, so it needs a push.
  // Outside play the date is shown on request: 2026-03-05 gives 03-05.
  const note = isPlaying
    ? MatchStatusType.getBBPausedNameByValue(entry?.pausedType)
    : showDate && TimeTool.formatDate(live.date, 'MM-dd')
  // A fragment keeps these cells in the same container as the badges and shirts, whose rows they
  // share.
  return (
    <>
      {SIDES.map((side) => (
        <div key={side} className={styles.team} data-result={winner && (winner === side ? 'won' : 'lost')}>
          <span className="ellipsis">{_teamName(match, side)}</span>
          {match[`${side}TeamRemoved`] && <span className={styles.removed}>已移除</span>}
          {hasScore && (
            <span className={styles.score} data-score={side} data-playing={isPlaying || undefined}>
              {scores[side]}
              {brackets && <small style={{ width: `${bracketDigits + 1.3}ch` }}>({brackets[side]})</small>}
            </span>
          )}
        </div>
      ))}
      {!hasScore && match.matchID !== undefined && <CusNoticeView match={match} />}
      <div className={styles.state}>
        {(live.hotCount ?? 0) > 0 && (
          <b className={styles.hot} data-tone="live">
            <img src={Res.iconHot} alt="" />
            {G.formatPopularity(live.hotCount)}
          </b>
        )}
        {note && <span data-tone={isPlaying ? 'live' : 'plain'}>{note}</span>}
        <MatStateTimeView match={live} />
        {label && (
          <span data-tone={label.tone}>
            {label.icon && <Icon name={label.icon} className={cx(label.icon === 'camera' && styles.solid)} />}
            {label.text}
          </span>
        )}
      </div>
    </>
  )
}

function BottomBar({ match, showPosition }: Props) {
  const { sportType, competitionID = 0, competitionName } = match
  // An empty court name falls back to the placeholder too, while the competition name gives way
  // only to null or undefined.
  const name = showPosition ? match.stadiumName || '未设置' : (competitionName ?? '')
  const content = (
    <>
      <img src={showPosition ? Res.matchPosition : SportTool.getSportIcon(sportType)} alt="" />
      <MarqueeText text={name.replace(/[\r\n]/g, '')} />
    </>
  )
  // A missing competition id counts as 0, so it ends here as plain text: there is no competition
  // to open. A court is never a link.
  if (showPosition || competitionID < 1) return <span className={styles.bar}>{content}</span>
  const open = () => openCompetition({ sportType, competitionID, name: competitionName })
  return (
    <button type="button" className={cx(styles.bar, styles.link)} onClick={open}>
      {content}
      <Icon name="forward" />
    </button>
  )
}
