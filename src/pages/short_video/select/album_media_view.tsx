/*
 * Shows the phone's media as a grid of four columns in which tiles can be picked. The two exported
 * views differ only in the media type and in what they pass on; the grid they share keeps its
 * selection in the album state and calls onSelect through it.
 */
import { PagedListView } from '@/components/lists/paged_list_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { AlbumType } from '@/utils/media/album_manager'
import type { CusMideaInfo } from '@/utils/media/cus_midea_info'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './album_media.module.css'
import { type AlbumMediaProps, AlbumMediaState } from './album_media_state'

/** "mm:ss", without the hours. */
const _length = ({ duration = 0 }: CusMideaInfo) => TimeTool.second2MMSS(Math.trunc(duration / 1000) % 3600)

/** The phone's videos, of which one can be picked. Fills a flex column. */
export function SelVideoPageView({ onSelect }: { onSelect: (video: CusMideaInfo) => void }) {
  // Picking a video reports a list of exactly one, so the first element is always there.
  return <AlbumGrid type={AlbumType.video} onSelect={([video]) => onSelect(video)} />
}

/** Its pictures, in the order of picking. */
export function SelImgPageView({ onSelect }: Pick<AlbumMediaProps, 'onSelect'>) {
  return <AlbumGrid type={AlbumType.image} onSelect={onSelect} />
}

/**
 * The tile's tap goes to pick, which updates the selection and renders the grid again, so that
 * marks and numbers follow.
 */
function AlbumGrid(props: AlbumMediaProps) {
  const state = useViewState(AlbumMediaState, props)
  // Videos show their length and a tick, pictures the number of their place. The length drops
  // whole hours: 3,725,000 ms are 3725 seconds, of which 125 remain.
  const isVideo = props.type === AlbumType.video
  return (
    <PagedListView
      list={state.grid}
      columns={4}
      gap={6}
      pullDown={false}
      loading={<img className={styles.loading} src={Res.getPng('video_files_loading')} alt="加载中" />}
      empty={isVideo ? '相册里还没有视频' : '相册里还没有照片'}
      failed="相册读取失败"
      renderItem={(media) => {
        // Counts from 1 in the order of picking; an item that isn't picked has index -1 and so
        // gets 0. Items are compared by identity, not by name.
        const place = state.picked.indexOf(media) + 1
        return (
          <button
            type="button"
            className={styles.tile}
            aria-label={media.name}
            aria-pressed={place > 0}
            onClick={() => state.pick(media)}
          >
            <CusImgCacheView
              url={media.thumbPath}
              w={Infinity}
              h={Infinity}
              fit="cover"
              isLocalFile
              defImagePath={Res.defaultAvatar}
            />
            <span className={styles.marks}>
              {isVideo && <span className={styles.length}>{_length(media)}</span>}
              {place > 0 && isVideo && <img className={styles.mark} src={Res.getPng('icon_select')} alt="" />}
              {place > 0 && !isVideo && <b className={styles.mark}>{place}</b>}
            </span>
          </button>
        )
      }}
    />
  )
}
