/*
 * Draws the text commentary of a match as a paged list of tiles, each with an icon, a heading, the
 * score and the message. The lines and their paging come from the shared TextLiveLines state. The
 * icon is chosen for each line from the sport, the event and the side it concerns, with the event
 * ahead of the side.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { SportType } from '@/common/sport_type'
import { PagedListView } from '@/components/lists/paged_list_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { FtbEventType } from '@/models/match/ftb_dynamic_event_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import type { MatchDetailsTextLiveItem } from '@/models/match/text_live_models'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import type { TabProps } from '@/service/match_details/tabs'
import { Res } from '@/utils/look/res'
import { SportTool } from '@/utils/sport/sport_tool'
import { TextLiveLines } from '../common/text_live_lines'
import styles from './text_live.module.css'

/**
 * Lines of this type get the fixed heading even when they carry a title, as do lines of other
 * types that have none.
 */
const ANNOUNCEMENT = 3
/**
 * The keys are typed as unknown so that a line's event type can be looked up as it comes; one that
 * isn't listed gives undefined and falls through to the side's icon.
 */
const EVENT_PICTURES = new Map<unknown, string>([
  [FtbEventType.goal, 'goals'],
  [FtbEventType.penaltyGoal, 'icon_penalty_kick'],
  [FtbEventType.ownGoal, 'icon_own_goal'],
  [FtbEventType.yellowCard, 'icon_yellow_card'],
  [FtbEventType.redCard, 'icon_red_card'],
  [FtbEventType.secondYellowCard, 'icon_yellow_red_card'],
  [FtbEventType.missedPenalty, 'icon_fashi'],
  [FtbEventType.corner, 'icon_jiaoqiu'],
  [FtbEventType.substitution, 'substitution'],
])

export default function TextLiveBody({ detail }: TabProps) {
  // The list draws the items, and lines is needed for the position of the last one. A single line
  // gets both the first and the last style.
  const { list, lines } = useViewState(TextLiveLines, { match: detail })
  return (
    <PagedListView
      list={list}
      renderItem={(line, at) => (
        <article
          className={cx(styles.tile, at === 0 && styles.first, at === lines.length - 1 && styles.last)}
        >
          <span className={styles.indicator}>
            <LineIcon line={line} match={detail} />
          </span>
          <header>
            <span className="ellipsis">
              {(line.showType !== ANNOUNCEMENT ? line.title : undefined) ?? '直播君：'}
            </span>
            <b>{line.score}</b>
          </header>
          <p>{line.msg}</p>
        </article>
      )}
    />
  )
}

function LineIcon({ line, match }: { line: MatchDetailsTextLiveItem; match: MatDetailModel }) {
  // In other sports the space for the icon stays, but empty.
  if (!SportTool.isFootOrBasket(match.sportType)) return null
  // The event types are football's, so a basketball line with an equal number must not get a
  // football picture.
  const picture = match.sportType === SportType.football && EVENT_PICTURES.get(line.eventType)
  if (picture) return <img src={Res.png(picture)} alt="" />
  // A line for neither side gets the horn. A football goal with side 1 has already returned its
  // goal picture, while a line with side 1 and no listed event goes on to the home logo.
  if (line.homeOrAway !== 1 && line.homeOrAway !== 2) {
    return <img className={styles.horn} src={Res.png('horn_white')} alt="" />
  }
  const isHome = line.homeOrAway === 1
  const logo = isHome ? match.homeTeamPhoto : match.awayTeamPhoto
  return <CusImgCacheView url={logo} imageType={ImgCacheType.teamLogo_64} isHome={isHome} w={40} h={40} />
}
