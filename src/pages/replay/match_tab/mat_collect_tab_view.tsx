/*
 * Draws the highlights of the side at `state.teamIndex` in two independent sections, one tabbed by
 * player and one tabbed by tag. The groups and both tab positions live in the state; taps on tabs
 * and videos go back to it, and the next render shows the result. Cells and rows differ in layout
 * but share the thumbnail with its marks. The video that is playing also gets a download button,
 * whose progress comes from the download provider and not from the match's state.
 */
import { CusCirclePaintView } from '@/components/containers/shapes'
import { CusNoDataView } from '@/components/lists/empty_views'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { TabBar } from '@/components/tabs/tab_bar'
import { PayMark, PlayingBadge, VideoLength } from '@/components/video/video_marks'
import { DownloadState } from '@/models/content/download_models'
import type { CollectVideoModel } from '@/models/match/mat_detail_collect_model'
import { useProvider } from '@/platform/notifier'
import { VideoDownloadModelNoti } from '@/provider/video_download_model_noti'
import { FileTool } from '@/utils/files/file_tool'
import { DefThemeColor } from '@/utils/look/def_theme_color'
import { Res } from '@/utils/look/res'
import type { MatDetailCollectionViewState } from './collection_state'
import styles from './mat_collect_tab_view.module.css'
import { playerLabel } from './video_groups'

type Props = { state: MatDetailCollectionViewState }
type VideoProps = Props & { video: CollectVideoModel }

/** The chosen team's highlights: a grid for each player, and a list for each tag. */
export function MatCollectTabView({ state }: Props) {
  const { players, tags } = state.sides[state.teamIndex]
  // The placeholder needs both lists to be empty. If just one is, its section is left out and the
  // other still shows.
  if (players.length === 0 && tags.length === 0) return <CusNoDataView height={500} />
  // Both positions index straight into the groups of the current side, so the state must keep them
  // in range when the team changes. The player position is also the grid's key: another tab mounts
  // a new grid, which starts without the old one's scroll offset.
  const [player, tag] = [state.tabIndex('players'), state.tabIndex('tags')]
  // `data-two-rows` is present from three videos on. A plain false would be written out as the
  // text "false", and a selector that asks for the attribute's presence would still match, hence
  // `|| undefined`.
  return (
    <>
      {players.length > 0 && (
        <section aria-label="球员集锦">
          <GroupTabs
            groups={players.map((group) => [playerLabel(group), group.videos.length])}
            index={player}
            onChange={(index) => state.selectTab('players', index)}
          />
          <div
            key={player}
            className={styles.grid}
            data-two-rows={players[player].videos.length > 2 || undefined}
          >
            {players[player].videos.map((video, at) => (
              <Cell key={at} state={state} video={video} />
            ))}
          </div>
        </section>
      )}
      {tags.length > 0 && (
        <section aria-label="分类集锦">
          <GroupTabs
            groups={tags.map((group) => [group.tag, group.videos?.length])}
            index={tag}
            onChange={(index) => state.selectTab('tags', index)}
          />
          {tags[tag].videos?.map((video, at) => (
            <Row key={at} state={state} video={video} />
          ))}
        </section>
      )}
    </>
  )
}

interface GroupTabsProps {
  /**
   * A tag group may come without videos; its count is then undefined and the tab shows the label
   * alone.
   */
  groups: [label?: string, count?: number][]
  index: number
  onChange: (index: number) => void
}

function GroupTabs({ groups, ...props }: GroupTabsProps) {
  const tabs = groups.map(([label, count], at) => (
    <span key={at} className={styles.label}>
      {label}
      <small>{count}</small>
    </span>
  ))
  // The rest of the props are the position and the change callback, which TabBar takes under the
  // same names.
  return <TabBar look="stroke" scrollable className={styles.tabs} tabs={tabs} {...props} />
}

function Cell({ state, video }: VideoProps) {
  const isActive = state.isActive(video)
  // The download button stands beside the play button, not inside it: buttons may not be nested,
  // and a tap on it would bubble up and start the video as well. `data-marked` is there just for a
  // paid video that has not been bought.
  return (
    <article
      className={styles.cell}
      aria-current={isActive}
      data-marked={(video.paid && !state.isBought) || undefined}
    >
      <button
        type="button"
        className={styles.picture}
        aria-label={video.title}
        onClick={() => state.playHighlight(video, 'players')}
      >
        <Thumbnail state={state} video={video} />
        {video.subName && <span className={`${styles.tag} ellipsis`}>{video.subName}</span>}
        <VideoLength seconds={video.time} className={styles.length} />
      </button>
      {isActive && <DownloadButton state={state} video={video} />}
    </article>
  )
}

/**
 * Plays with 'tags' where a cell passes 'players', so the state can tell from which section a
 * video was started, even if the same video is in both.
 */
function Row({ state, video }: VideoProps) {
  const isActive = state.isActive(video)
  return (
    <article className={styles.row} aria-current={isActive}>
      <button type="button" onClick={() => state.playHighlight(video, 'tags')}>
        <span className={styles.picture}>
          <Thumbnail state={state} video={video} />
          <img className={styles.play} src={Res.iconPlay} alt="" />
        </span>
        <span className={styles.texts}>
          <span className="clamp">{video.title}</span>
          <VideoLength inline seconds={video.time} />
        </span>
      </button>
      {isActive && <DownloadButton state={state} video={video} />}
    </article>
  )
}

function Thumbnail({ state, video }: VideoProps) {
  return (
    <>
      <CusImgCacheView
        url={video.urlThumbnail}
        defImagePath={Res.png('bg_album')}
        fit="cover"
        w={Infinity}
        h={Infinity}
      />
      <PayMark paid={video.paid} bought={state.isBought} />
      {state.isActive(video) && <PlayingBadge />}
    </>
  )
}

function DownloadButton({ state, video }: VideoProps) {
  const downloads = useProvider(VideoDownloadModelNoti)
  // Status and progress are stored under a key derived from the video's URL, so both lookups below
  // must use this same key.
  const key = FileTool.getUrlToMd5(video.url ?? '')
  const isRunning = downloads.getStatusByMd5(key) === DownloadState.downloading
  const percent = downloads.getProgressByMd5(key)
  // Disabled while the download runs, so that a second tap can't ask for it again. In every other
  // status the icon shows and a tap calls the state.
  return (
    <button
      type="button"
      className={styles.download}
      aria-label="下载"
      disabled={isRunning}
      onClick={() => state.download(video)}
    >
      {isRunning ? (
        <CusCirclePaintView
          width={32}
          lineWidth={5}
          lineColor="#fff"
          color={DefThemeColor.downloadProgressColor}
          value={percent}
          text={String(percent)}
          textSize={16}
        />
      ) : (
        <img src={Res.iconDownloadOrange} alt="" />
      )}
    </button>
  )
}
