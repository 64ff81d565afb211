/*
 * Lists the streams of a match and turns a tap on a row into a video model for the host's player.
 * Which row is marked as playing comes from the shared `MatchDetailsModelNoti`, not from state
 * kept here, so a tap by itself marks nothing. A tap on the author takes another way, through
 * `openStreamer`.
 */
import { CusCardView } from '@/components/containers/containers'
import { HostListItemView } from '@/components/live/host_list_item_view'
import type { LiSourceModel } from '@/models/live/li_source_model'
import { MatDetailVideoListModel } from '@/models/match/mat_detail_collect_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatDetailVideoModel } from '@/models/match/mat_detail_video_model'
import { useProvider } from '@/platform/notifier'
import { useAction } from '@/platform/view_state'
import { MatchDetailsModelNoti } from '@/provider/match_details_model_noti'
import type { TabHost } from '@/service/match_details/tabs'
import { openStreamer } from '@/service/open_user'
import styles from './match_strips.module.css'

interface Props extends Pick<TabHost, 'playVideo' | 'authorRates'> {
  detail: MatDetailModel
  className?: string
}

/** Who streams the match. A tap on a row plays that stream. */
export function MatLiveSourceView({ detail, playVideo, authorRates, className }: Props) {
  const action = useAction()
  const { isLivePlay, activeID } = useProvider(MatchDetailsModelNoti)
  // This return must stay below the hooks, which React needs in the same order at every render.
  if (!detail.sources?.length) return null

  // An equal id is not enough: while `isLivePlay` is false, no row is marked.
  const isPlaying = (source: LiSourceModel) => isLivePlay && source.sourceID === activeID
  const play = (source: LiSourceModel) => {
    // The stream that already plays is not handed over a second time.
    if (isPlaying(source)) return
    const { sourceID: id, sourceUrl: playUrl, isWeb: isOurSource } = source
    const row = MatDetailVideoModel.of({ id, playUrl, isOurSource, isLive: true, paid: false })
    // Without a `playVideo` from the host the tap has no effect.
    playVideo?.(new MatDetailVideoListModel(row))
  }
  return (
    <CusCardView
      title="本场主播"
      titleClassName={styles.title}
      titleSize={36}
      titleWeight={700}
      titleColor="var(--text-title)"
      className={className}
    >
      <div className={styles.hosts}>
        {detail.sources.map((source) => (
          <HostListItemView
            key={source.sourceID}
            sourceModel={source}
            isPlaying={isPlaying(source)}
            matchID={detail.matchID}
            sportType={detail.sportType}
            rateList={authorRates ?? []}
            onTap={() => play(source)}
            onTapAuthor={() => openStreamer(action, source)}
          />
        ))}
      </div>
    </CusCardView>
  )
}
