/*
 * Lists buttons that each trigger one toast, dialog or navigation of `G` with sample values, so
 * that they can be looked at by hand. The info text is 10 characters repeated 60 times, which
 * shows how that dialog copes with 600. The album entry's promise settles only once the dialog
 * calls `done`.
 */
import { Action } from '@/gallery/sample'
import { G } from '@/utils/g'

export default function DialogsGallery() {
  return (
    <>
      <Action title="toast" run={() => G.toast('当前无法连接到网络!')} />
      <Action title="confirm" run={() => G.showConfirmDialog('即将离开Korvel\n打开微信')} />
      <Action title="custom" run={() => G.showCustomDialog()} />
      <Action title="one button" run={() => G.showOneBtnDialog(undefined, '高清直播')} />
      <Action title="info" run={() => G.shoInfoDialog('注销后账号不可恢复。'.repeat(60))} />
      <Action
        title="album visibility"
        run={() => new Promise((done) => G.showAlbumPubDialog(1, done, false))}
      />
      <Action title="consent" run={() => G.showUserClauseDialog({ barrierDismissible: true })} />
      <Action title="viewing password" run={() => G.showPwdDialog()} />
      <Action title="cooperation password" run={G.showPwdOrganizationDialog} />
      <Action title="unknown screen" run={() => G.pushNamed('/votebar')} />
    </>
  )
}
