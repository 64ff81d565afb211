/*
 * Draws the pictures of one album in three columns, with the tools for selecting them. The state
 * owns the album, the photos and the selection; the parts below read it while rendering and send
 * taps back to it. Whether a selection is running decides together what the title bar holds, what
 * a press on a picture does and whether the bottom bar is there. Rights come with the permission
 * in args: managers edit and delete, managers and team players upload.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { FloatingButtons } from '@/components/buttons/floating_buttons'
import { useLongPress } from '@/components/gestures/use_long_press'
import { CusDefDisplayView } from '@/components/lists/empty_views'
import { PagedListView } from '@/components/lists/paged_list_view'
import { PicStatView } from '@/components/pictures/pic_stat_view'
import type { AlbumItemModel } from '@/models/competition/album_model'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import type { AlbumPageRouter } from '@/routes/entity/team_routers'
import { Res } from '@/utils/look/res'
import styles from './album.module.css'
import { AlbumCover } from './album_cover'
import { TeamAlbumDetailState } from './team_album_detail_state'

export default function TeamAlbumDetailView({ args }: { args: AlbumPageRouter }) {
  const state = useViewState(TeamAlbumDetailState, { args })
  // Without a permission both flags are undefined, which hides uploading, editing and deleting.
  // Selecting and downloading stay possible.
  const { isManager, isTeamPlayer } = args.permission ?? {}
  const { photos, selection } = state
  const canUpload = isManager || isTeamPlayer
  // This button stands in the empty view; the floating one below waits for the phase 'ready'.
  const uploadButton = canUpload && (
    <Button className={styles.first} onClick={() => state.upload()}>
      上传照片
    </Button>
  )
  // Pulling down is on only for a competition, whose photos come page by page.
  return (
    <>
      <Bar state={state} isManager={isManager} title={state.album.value?.name} />
      <PagedListView
        className={styles.page}
        list={photos}
        columns={3}
        gap={3}
        pullDown={args.isCompetition === true}
        empty={
          <CusDefDisplayView image={Res.noVideo} message="还未上传过照片哦">
            {uploadButton}
          </CusDefDisplayView>
        }
        renderItem={(photo, at) => <Photo photo={photo} at={at} state={state} />}
      />
      {canUpload && photos.phase === 'ready' && (
        <FloatingButtons className={styles.floating}>
          <button
            type="button"
            className={styles.upload}
            aria-label="上传照片"
            onClick={() => state.upload()}
          >
            <CusIconBtn icon={Res.png('album_upload')} iconSize={52} tinted />
          </button>
        </FloatingButtons>
      )}
      {selection.isEditing && <SelectionBar state={state} isManager={isManager} />}
    </>
  )
}

interface PartProps {
  state: TeamAlbumDetailState
  isManager?: boolean
}

/**
 * While selecting, the title counts the chosen photos, so two give 已选择(2), and 取消 ends the
 * selection without leaving the page.
 */
function Bar({ state, isManager, title }: PartProps & { title?: string }) {
  const { selection } = state
  if (!selection.isEditing) {
    const edit = isManager && (
      <Button look="text" onClick={() => state.edit()}>
        编辑
      </Button>
    )
    return <AppNavBar title={title} actions={edit} />
  }
  return (
    <AppNavBar
      title={`已选择(${selection.size})`}
      leading={
        <Button look="text" className={styles.all} onClick={() => state.toggleAll()}>
          {state.allAreSelected ? '取消全选' : '全选'}
        </Button>
      }
      actions={
        <Button look="text" onClick={() => selection.stop()}>
          取消
        </Button>
      }
    />
  )
}

function Photo({ photo, at, state }: { photo: AlbumItemModel; at: number; state: TeamAlbumDetailState }) {
  const { selection } = state
  // The hook has to run on every render, so a running selection passes undefined instead of
  // skipping the call. The long press only starts selecting: select() isn't told which photo was
  // pressed.
  const press = useLongPress(selection.isEditing ? undefined : () => state.select())
  const isChosen = selection.has(photo.id)
  // Outside a selection aria-pressed is undefined, so React omits it and the button isn't
  // announced as a toggle. The position counts from 0, so the first label is 第1张照片.
  return (
    <button
      type="button"
      className={styles.photo}
      aria-label={`第${at + 1}张照片`}
      aria-pressed={selection.isEditing ? isChosen : undefined}
      onClick={() => state.tap(photo)}
      {...press}
    >
      <AlbumCover url={photo.url} />
      <span className={styles.stat}>
        <PicStatView item={photo} />
      </span>
      {selection.isEditing && (
        <img className={styles.circle} src={isChosen ? Res.selectCircle : Res.selectCircleN} alt="" />
      )}
    </button>
  )
}

function SelectionBar({ state, isManager }: PartProps) {
  // This changes only the look. Taps still reach the state, which answers an empty selection with
  // a toast.
  const none = state.selection.size === 0 && styles.off
  const look = { arrange: 'vertical', iconSize: 44, interval: 6, tinted: true } as const
  // The key has to match the one that download() passes to run. While saving, the highlight takes
  // the place of the off style, even if the selection has been emptied since.
  const isSaving = state.isRunning('download')
  return (
    <footer className={styles.bar}>
      <CusIconBtn
        {...look}
        icon={Res.png('album_download')}
        text="下载"
        className={cx(isSaving ? styles.fresh : none)}
        onTap={() => state.download()}
      />
      {isManager && (
        <CusIconBtn
          {...look}
          icon={Res.png('album_del')}
          text="删除"
          className={cx(none)}
          onTap={() => state.delete()}
        />
      )}
    </footer>
  )
}
