import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CusTextFieldRowView } from '@/components/forms/cus_text_field_row_view'
import { Icon } from '@/components/pictures/icons'
import { useViewState } from '@/platform/view_state'
import type { AlbumPageRouter } from '@/routes/entity/team_routers'
import styles from './album.module.css'
import { AddSquare, AlbumCover } from './album_cover'
import { VisibilityRow } from './album_form'
import { TeamAlbumUploadState } from './team_album_upload_state'

export default function TeamAlbumUploadView({ args }: { args: AlbumPageRouter }) {
  const state = useViewState(TeamAlbumUploadState, { args })
  const { album } = state
  const upload = (
    <Button look="text" onClick={() => state.upload()}>
      上传
    </Button>
  )
  return (
    <>
      <AppNavBar title="传相册" actions={upload} onBack={() => state.leave()} />
      <div className={styles.form}>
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
          {state.photos.map((photo, at) => (
            <div key={photo.file} className={styles.tile}>
              <AlbumCover url={photo.file} className={styles.cover} />
              <button
                type="button"
                className={styles.drop}
                aria-label={`移除第${at + 1}张`}
                onClick={() => state.drop(photo)}
              >
                <Icon name="close" />
              </button>
            </div>
          ))}
          <button type="button" aria-label="添加照片" onClick={() => state.choosePhotos()}>
            <AddSquare text="添加照片" icon="album_camera" className={styles.cover} />
          </button>
        </div>
      </div>
    </>
  )
}
