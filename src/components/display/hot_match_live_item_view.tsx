/*
 * Puts a tile for each match of a competition under the competition's header. Every tile
 * subscribes to its own match, so a push can turn it from a start time into teams and a score. The
 * title, picture, popularity and online flag come from the list's item, while status, scores and
 * the match to open come from the live record.
 */
import { useLiveMatch } from '@/cache/match_web_socket_cache'
import { ImgCacheType } from '@/common/img_cache_type'
import { MatchStatusType, MatStateType } from '@/common/match_status'
import { SportType } from '@/common/sport_type'
import { CusNewsImgColumnView, NewsImgOverlay } from '@/components/content/cus_news_img_column_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatDetailView } from '@/pages/match/mat_details_view'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import { BgCardView } from './bg_card_view'
import styles from './hot_match_live_item_view.module.css'

interface Props {
  title?: string
  items: readonly DisDataModel[]
  logo?: string
  sportType?: number
  competitionID?: number
  bgColor?: string
  className?: string
}

/** A competition's head over the tiles of its matches. */
export function HotMatchLiveItemView({ items, sportType, bgColor, ...props }: Props) {
  // Any sport but football, a missing one included, gets the basketball picture.
  return (
    <BgCardView
      title={props.title}
      logo={props.logo}
      sportType={sportType}
      competitionID={props.competitionID}
      bgImage={Res.png(
        sportType === SportType.football ? 'hot_match_live_football' : 'hot_match_live_basketball',
      )}
      className={props.className}
      contentClassName={styles.tiles}
    >
      {items.map((item, at) => {
        const { match } = item
        // An item without a match draws nothing. Without a usable ID the key is the position, and
        // the '#' keeps '#2' apart from a match whose ID is 2.
        return match && <MatchTile key={match.matchID || `#${at}`} {...{ item, match, bgColor }} />
      })}
    </BgCardView>
  )
}

interface TileProps {
  item: DisDataModel
  match: MatInfoDataModel
  bgColor?: string
}

/**
 * A component of its own, because a hook can't be called inside the loop over a varying number of
 * items.
 */
function MatchTile({ item, match: record, bgColor }: TileProps) {
  const match = useLiveMatch(record)
  const isPlaying = match.matchStatus === MatStateType.playing
  // A match that is playing or over shows teams, scores and its status, in red while it plays and
  // in white afterwards. Any other status shows just the start time, such as '05-09 19:30', and
  // leaves the team and score props out.
  const face =
    isPlaying || match.matchStatus === MatStateType.end
      ? {
          titleH: match.homeTeamName,
          scoreH: match.homeScoreAll,
          titleA: match.awayTeamName,
          scoreA: match.awayScoreAll,
          srcName: MatchStatusType.getStatusStr(match.sportType, match.status, {
            otQuarter: match.otQuarter,
          }),
          authorColor: isPlaying ? '#f00' : '#fff',
          type: item.isOnLine ? NewsImgOverlay.live : NewsImgOverlay.none,
        }
      : {
          srcName: TimeTool.formatDate(match.date, 'MM-dd HH:mm'),
          type: item.isOnLine ? NewsImgOverlay.pictureSet : NewsImgOverlay.none,
        }
  // The tap passes on the live `match`, not the `record` that the list delivered.
  return (
    <CusNewsImgColumnView
      {...face}
      title={item.title}
      titleMaxLines={2}
      iconUrl={item.iconUrl}
      imageType={ImgCacheType.hotMatchLive}
      popularity={item.hotCount}
      width={338}
      height={348}
      imageHeight={228}
      bgColor={bgColor}
      onTap={() => void MatDetailView.startMyselfById(match)}
    />
  )
}
