/*
 * Draws the panel of replays and highlights and starts the video that is tapped. The tab, the tag
 * and the open state live in SideListState; the components here read them and call select or
 * expand, which make the panel draw again. SideList decides whether there is a panel, a handle or
 * nothing, and Videos draws the rows of the chosen tab and tag. A tap hands playVideo the row
 * along with the lists around it.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusNoDataView } from '@/components/lists/empty_views'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { TabBar } from '@/components/tabs/tab_bar'
import { PayMark, PlayingBadge, VideoLength } from '@/components/video/video_marks'
import type { MatDetailVideoModel } from '@/models/match/mat_detail_video_model'
import { useListen, useProvider } from '@/platform/notifier'
import { MatchDetailsModelNoti } from '@/provider/match_details_model_noti'
import { Res } from '@/utils/look/res'
import { SportTool } from '@/utils/sport/sport_tool'
import type { MatchVideo } from './match_video'
import styles from './side_list.module.css'
import { SideTab } from './side_list_state'

type Props = { video: MatchVideo }

/** The match's videos at the right edge of the landscape player. It comes and goes with the controls. */
export function SideList({ video }: Props) {
  // Two subscriptions, because the player decides whether the list may be seen and the list state
  // decides what is in it.
  const { uiState: ui } = useListen(video.player)
  const list = useListen(video.sideList)
  // One failing condition hides the handle as well as the panel. isExpanded is left alone, so a
  // panel that was open is open again when the controls return.
  if (!ui.isLandscape || ui.isLive || ui.isFullFill || !ui.isControlViewShown || ui.isLock) return null

  if (!list.isExpanded) {
    return (
      <button type="button" className={styles.handle} onClick={() => list.expand(true)}>
        <img src={Res.png('icon_unfold_left')} alt="展开精彩集锦" />
      </button>
    )
  }

  const { sportType, homeTeamName, awayTeamName } = video.props.detail
  // The position of a name in the array is its tab number, so the order has to match SideTab: 0
  // replays, 1 home, 2 away. Changing the tab passes no tag index and so starts at tag 0, while
  // changing the tag passes the current tab along. The key of Videos joins both, such as "1 2", so
  // a change of either mounts the rows afresh.
  return (
    <aside className={styles.panel} aria-label="精彩集锦">
      <header>
        <h2>精彩集锦</h2>
        <button type="button" onClick={() => list.expand(false)}>
          <img src={Res.png('icon_unfold_right')} alt="收起" />
        </button>
      </header>
      {SportTool.isFootOrBasket(sportType) && (
        <div className={styles.sides}>
          {['回放', homeTeamName || '主队', awayTeamName || '客队'].map((name, tab) => (
            <button
              key={tab}
              type="button"
              className="ellipsis"
              aria-pressed={tab === list.tab}
              onClick={() => tab !== list.tab && list.select(tab)}
            >
              {name}
            </button>
          ))}
        </div>
      )}
      {list.tags.length > 0 && (
        <TabBar
          className={styles.tags}
          look="stroke"
          scrollable
          tabs={list.tags.map(({ tag, videos }) => (
            <span key={tag}>
              {tag}
              <sup>{videos?.length ?? 0}</sup>
            </span>
          ))}
          index={list.tagIndex}
          onChange={(index) => list.select(list.tab, index)}
        />
      )}
      <Videos key={`${list.tab} ${list.tagIndex}`} video={video} />
    </aside>
  )
}

function Videos({ video }: Props) {
  // Called for its subscription alone: the value is dropped, but a change in the provider draws
  // the rows again.
  useProvider(MatchDetailsModelNoti)
  const { sideList: list, currentVideoID } = video
  const { rows } = list
  if (rows.length === 0) {
    return (
      <div className={styles.none}>
        <CusNoDataView bgColor="transparent" />
      </div>
    )
  }
  // Both components take the same CellProps, so the choice can be made once for the whole list.
  const Cell = list.tab === SideTab.replays ? ReplayTile : HighlightRow
  return (
    <div className={list.tab === SideTab.replays ? styles.replays : styles.highlights}>
      {rows.map((row, at) => {
        // Compared by id, as rows are converted anew whenever the getter is read and need not be
        // the object being played.
        const isPlaying = row.id === currentVideoID
        // A tap on the playing row does nothing, so the video does not start over.
        const play = () => isPlaying || video.playVideo(list.listsAround(row))
        return (
          <button key={at} type="button" aria-current={isPlaying} onClick={play}>
            <Cell row={row} isPlaying={isPlaying} bought={video.props.detail.videoPurchased} />
          </button>
        )
      })}
    </div>
  )
}

/**
 * HighlightRow has no use for bought; it is here so that either cell can be given the same props.
 */
type CellProps = { row: MatDetailVideoModel; isPlaying: boolean; bought: boolean }

function ReplayTile({ row, isPlaying, bought }: CellProps) {
  return (
    <>
      <span className="ellipsis">{row.subName}</span>
      <PayMark paid={row.paid} bought={bought} small />
      {isPlaying && <PlayingBadge small />}
    </>
  )
}

/**
 * The badge takes the place of the length on the cover, so one of the two is shown, not both.
 */
function HighlightRow({ row, isPlaying }: CellProps) {
  return (
    <>
      <span className={styles.cover}>
        <CusImgCacheView
          url={row.imageUrl}
          imageType={ImgCacheType.videoNews}
          defImagePath={Res.homeDefaultImg}
          w={232}
          h={132}
          fit="cover"
        />
        {isPlaying ? <PlayingBadge /> : <VideoLength seconds={row.playTime} />}
      </span>
      <span className="clamp">{row.playName}</span>
    </>
  )
}
