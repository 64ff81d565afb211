/*
 * Shows the form by which an album's name, cover and visibility are changed, or the album is
 * deleted. Its rows read and write the draft that the state owns, and changes stay there until the
 * save button in the title bar sends them together. A newly picked cover is shown from its path
 * before it has been uploaded.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { closeKeyboard } from '@/components/forms/close_keyboard'
import { CusTextFieldRowView } from '@/components/forms/cus_text_field_row_view'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import type { AlbumPageRouter } from '@/routes/entity/team_routers'
import styles from './album.module.css'
import { AlbumCover } from './album_cover'
import { NameField, VisibilityRow } from './album_form'
import { TeamAlbumEditState } from './team_album_edit_state'

export default function TeamAlbumEditView({ args }: { args: AlbumPageRouter }) {
  const state = useViewState(TeamAlbumEditState, { args })
  const { draft } = state
  const save = (
    <Button look="text" onClick={() => state.save()}>
      保存
    </Button>
  )
  // The form is inert while a task runs, so its rows can't change the draft between the cover's
  // upload and the request. The capturing handler sees a tap before the row does.
  return (
    <>
      <AppNavBar title="编辑相册" actions={save} />
      <div className={styles.form} inert={state.isRunning()} onClickCapture={closeKeyboard}>
        <NameField draft={draft} />
        <CusTextFieldRowView
          title="更换封面"
          isImage
          customImage={<AlbumCover url={draft.coverPath} className={styles.thumb} />}
          showIcon
          showBottomBorder
          onTap={() => draft.pickCover()}
        />
        <VisibilityRow
          title="相册权限"
          publicType={draft.publicType}
          isCompetition={args.isCompetition}
          onTap={() => draft.pickVisibility()}
        />
        <Button
          look="outlined"
          size="large"
          className={cx(styles.submit, styles.delete)}
          onClick={() => state.delete()}
        >
          删除相册
        </Button>
      </div>
    </>
  )
}
