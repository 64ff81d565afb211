import { AlbumModel } from '@/models/competition/album_model'
import type { AlbumPageRouter } from '@/routes/entity/team_routers'
import { sendOnce } from '@/service/send_once'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { AlbumDraft } from './album_draft'
import { createAlbum } from './album_owner'

export class TeamAlbumNewState extends BasicUmengState<{ args: AlbumPageRouter }> {
  readonly draft = this.part(new AlbumDraft({ owner: this.props.args }))

  getName() {
    return 'TeamAlbumNewView'
  }

  submit(): Promise<void> | undefined {
    G.hideKeyboard()
    if (!this.draft.coverPath) return void G.toast('请选择相册封面')
    if (!this.draft.checkName()) return undefined
    return this.run(() => sendOnce('album', () => this._create()), { failure: '新建相册失败' })
  }

  private async _create(): Promise<void> {
    const { draft } = this
    const cover = await draft.uploadCover()
    if (!cover) return
    const { name, publicType } = draft
    const reply = await createAlbum(this.props.args, name, publicType, cover)
    if (!reply.tell('新建相册失败')) return
    const id = Number(reply.map?.albumID) || 0
    this.close(AlbumModel.of({ id, name, titleImg: cover, albumItemCount: 0, publicType }))
  }
}
