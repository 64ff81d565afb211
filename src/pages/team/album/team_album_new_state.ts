/*
 * Checks the draft of a new album, uploads its cover, creates the album and closes the page with
 * the resulting model. The steps run through sendOnce: the address that prepare yields is what
 * send hands to _create. After a failure there is no model and the page stays open with its draft.
 */
import { AlbumModel } from '@/models/competition/album_model'
import type { AlbumPageRouter } from '@/routes/entity/team_routers'
import { findAlike } from '@/service/find_sent'
import { sendOnce } from '@/service/send_once'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { AlbumDraft } from './album_draft'
import { createAlbum, listAlbums } from './album_owner'

export class TeamAlbumNewState extends BasicUmengState<{ args: AlbumPageRouter }> {
  readonly draft = this.part(new AlbumDraft({ owner: this.props.args }))

  getName() {
    return 'TeamAlbumNewView'
  }

  async submit(): Promise<void> {
    G.hideKeyboard()
    if (!this.draft.coverPath) return G.toast('请选择相册封面')
    if (!this.draft.checkName()) return
    const { competitionID, teamID } = this.props.args
    const send = () =>
      sendOnce({
        deed: `album ${teamID} ${competitionID}`,
        form: this,
        // Read anew at each call, because uploadCover replaces the picked path by the stored
        // address, the form in which find can match it against the list.
        content: () => {
          const { name, publicType, coverPath: titleImg } = this.draft
          return { name, publicType, titleImg }
        },
        // Once a cover is stored, a further attempt from this form gets its address back without a
        // second upload.
        prepare: () => this.draft.uploadCover(),
        send: (cover) => this._create(cover),
        // Only this form knows the cover's address.
        find: (_, { name, titleImg }) => findAlike(() => listAlbums(this.props.args), { name, titleImg }),
      })
    const album = await this.run(send, { failure: '新建相册失败' })
    if (album) this.close(album)
  }

  private async _create(cover: string): Promise<AlbumModel | undefined> {
    const { name, publicType } = this.draft
    const reply = await createAlbum(this.props.args, name, publicType, cover)
    if (!reply.tell('新建相册失败')) return undefined
    // An id of '12' becomes 12; a missing or unreadable one becomes 0, and the model is still
    // returned.
    const id = Number(reply.map?.albumID) || 0
    return AlbumModel.of({ id, name, titleImg: cover, albumItemCount: 0, publicType })
  }
}
