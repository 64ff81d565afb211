/*
 * Shows the finished poster as a picture that opens in the photo viewer when tapped, and shares it
 * from the navigation bar. The state takes the file's path from the route's argument and uses it
 * for display, sharing and, at the end, deletion.
 */
import { AppNavBar, NavMoreButton } from '@/components/bars/app_nav_bar'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusPhotoWidget } from '@/components/pictures/photo_viewer/cus_photo_widget'
import { sharePicture } from '@/components/poster/share_picture'
import { files } from '@/platform/files'
import { useViewState } from '@/platform/view_state'
import { FileTool } from '@/utils/files/file_tool'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { type PlayerDataProps, shareEventOf } from '../player_data'
import styles from './player_data_cus.module.css'

/** The poster's file lives as long as this page. Each share gets a copy. */
export class PlayerDataCusResViewState extends BasicUmengState<PlayerDataProps> {
  /**
   * Read once, so that showing, sharing and deleting keep to one path even if the argument's
   * poster is set anew.
   */
  readonly poster = this.props.args.poster ?? ''

  getName() {
    return 'PlayerDataCusResView'
  }

  share(): Promise<void> {
    // Wrapped in a function so that the file is read when the work runs, and read again for the
    // next share.
    const work = () => sharePicture(files.read(this.poster), shareEventOf(this.props.args.match))
    return this.run(work, { failure: '分享失败', overlay: false })
  }

  dispose() {
    // Nobody waits for the deletion, as the page is already going away.
    void FileTool.deleteFileSafe(this.poster)
  }
}

export default function PlayerDataCusResBody(props: PlayerDataProps) {
  const state = useViewState(PlayerDataCusResViewState, props)
  return (
    <>
      <AppNavBar title="海报制作" actions={<NavMoreButton onTap={() => state.share()} />} />
      <div className={styles.scroller}>
        <button
          type="button"
          className={styles.result}
          onClick={() => CusPhotoWidget.startMyself([state.poster])}
        >
          <CusImgCacheView url={state.poster} alt="海报" isPlaceholder={false} w={750} h={1332} />
        </button>
      </div>
    </>
  )
}
