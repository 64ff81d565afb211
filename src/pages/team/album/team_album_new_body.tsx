/*
 * Shows the form for a new album: cover, name and visibility, held in the state's draft until the
 * button submits them. The draft begins without a cover, so the grey square is shown first and
 * gives way to the picture once one is picked.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { closeKeyboard } from '@/components/forms/close_keyboard'
import { useViewState } from '@/platform/view_state'
import type { AlbumPageRouter } from '@/routes/entity/team_routers'
import styles from './album.module.css'
import { AddSquare, AlbumCover } from './album_cover'
import { NameField, VisibilityRow } from './album_form'
import { TeamAlbumNewState } from './team_album_new_state'

export default function TeamAlbumNewView({ args }: { args: AlbumPageRouter }) {
  const state = useViewState(TeamAlbumNewState, { args })
  const { draft } = state
  // The submit button lies inside the part that turns inert, so it can't be tapped again while a
  // submission runs, and the values stay as they were submitted.
  return (
    <>
      <AppNavBar title="新建相册" />
      <div className={styles.form} inert={state.isRunning()} onClickCapture={closeKeyboard}>
        <div className={styles.head}>
          <button type="button" aria-label="上传封面" onClick={() => draft.pickCover()}>
            {draft.coverPath ? (
              <AlbumCover url={draft.coverPath} className={styles.picked} />
            ) : (
              <AddSquare text="上传封面" className={styles.picked} />
            )}
          </button>
          <NameField draft={draft} hintText="填写相册名称" />
        </div>
        <VisibilityRow
          title="权限"
          publicType={draft.publicType}
          isCompetition={args.isCompetition}
          onTap={() => draft.pickVisibility()}
        />
        <Button size="large" className={styles.submit} onClick={() => state.submit()}>
          完成
        </Button>
      </div>
    </>
  )
}
