/*
 * Draws the form that puts photos into a team's album, with the album's name and cover, its
 * visibility and a grid of the chosen photos. TeamAlbumUploadState holds the data; taps here call
 * its methods, and its setState draws the view again. While a run of the state is under way the
 * form is inert, so album and photos stay as they are during the upload.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CusTextFieldRowView } from '@/components/forms/cus_text_field_row_view'
import { PictureGrid } from '@/components/forms/pub_grid_view'
import { useViewState } from '@/platform/view_state'
import type { AlbumPageRouter } from '@/routes/entity/team_routers'
import styles from './album.module.css'
import { AddSquare, AlbumCover } from './album_cover'
import { VisibilityRow } from './album_form'
import { TeamAlbumUploadState } from './team_album_upload_state'

export default function TeamAlbumUploadView({ args }: { args: AlbumPageRouter }) {
  const state = useViewState(TeamAlbumUploadState, { args })
  // May be undefined, hence the optional reads below. The rows are then drawn without a name,
  // cover or level.
  const album = state.album.value
  const upload = (
    <Button look="text" data-costs onClick={() => state.upload()}>
      上传
    </Button>
  )
  // The grid gets one path for each photo, '' for one without a file. Leaving such photos out
  // would shift the index that onRemove hands to state.drop.
  return (
    <>
      <AppNavBar title="传相册" actions={upload} />
      <div className={styles.form} inert={state.isRunning()}>
        <CusTextFieldRowView
          title="上传到"
          isImage
          customImage={
            <span className={styles.target}>
              <span className="ellipsis">{album?.name}</span>
              <AlbumCover url={album?.titleImg} className={styles.thumb} />
            </span>
          }
          showIcon
          showBottomBorder
          onTap={() => state.chooseAlbum()}
        />
        <VisibilityRow
          title="相册权限"
          publicType={album?.publicType}
          isCompetition={args.isCompetition}
          onTap={args.permission?.isManager ? () => state.pickVisibility() : undefined}
        />
        <div className={styles.band} />
        <div className={styles.tiles}>
          <PictureGrid
            layout="columns"
            paths={state.photos.map(({ file = '' }) => file)}
            addLabel={<AddSquare text="添加照片" icon="album_camera" className={styles.cover} />}
            onAdd={() => state.choosePhotos()}
            onRemove={(index) => state.drop(index)}
          />
        </div>
      </div>
    </>
  )
}
