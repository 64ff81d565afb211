/*
 * Draws one match of the calendar's list and words its state. The row follows live data for its
 * record, and both the text and the styling are derived from that. An ended match names the videos
 * it has, which is why the text and the style ask the same helper.
 */
import { useLiveMatch } from '@/cache/match_web_socket_cache'
import { MatchStatusType, MatStateType } from '@/common/match_status'
import { CardTap } from '@/components/buttons/card_tap'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatDetailView } from '@/pages/match/mat_details_view'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './mat_cal.module.css'

/**
 * A flag that is not set leaves a falsy entry, which the filter drops before joining. Both give
 * "集锦 回放", one gives its own word without a space, and none gives an empty string.
 */
const _videosOf = (match: MatInfoDataModel) =>
  [match.isHaveCollectVideo && '集锦', match.isHaveRecord && '回放'].filter(Boolean).join(' ')

export function stateText(match: MatInfoDataModel): string {
  if (match.matchStatus !== MatStateType.end)
    return MatchStatusType.getStatusStr(match.sportType, match.status, match)
  // The empty string is falsy, so an ended match without videos falls through to the plain word
  // for finished.
  return _videosOf(match) || '已结束'
}

export function MatCalRow({ match: record }: { match: MatInfoDataModel }) {
  // The live version is used from here on, for the tap as well, so the details open with what the
  // row shows.
  const match = useLiveMatch(record)
  // The defaults keep a missing team from reading as "undefined" in the pairing.
  const { matchStatus, homeTeamName = '', awayTeamName = '' } = match
  const isPlaying = matchStatus === MatStateType.playing
  const hasEnded = matchStatus === MatStateType.end
  const pairing = `${homeTeamName} VS ${awayTeamName}`
  // An ended match is dimmed by the ended style only when it has no videos to offer; inert is for
  // matches neither playing nor ended. A date that gives no time shows the text for an open
  // kick-off.
  return (
    <article className={cx(styles.match, isPlaying && styles.playing)}>
      <CardTap label={pairing} onTap={() => MatDetailView.startMyself(match)} />
      <time>{TimeTool.formatDate(match.date, 'HH:mm') || '时间待定'}</time>
      <div>
        <p className="clamp">{pairing}</p>
        <small className="ellipsis">{match.competitionName}</small>
      </div>
      <p
        className={cx(
          styles.state,
          hasEnded && !_videosOf(match) && styles.ended,
          !isPlaying && !hasEnded && styles.inert,
        )}
      >
        {isPlaying && <img src={Res.png('match_live_camera_blue')} alt="" />}
        {stateText(match)}
      </p>
    </article>
  )
}
