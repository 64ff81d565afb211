/*
 * Saves the changes to an album or deletes it. Saving checks the name, uploads a newly picked
 * cover and sends all values in one request; the page isn't closed afterwards. Deleting asks first
 * and closes the page on success.
 */
import { RequestTool } from '@/request/request_tool'
import type { AlbumPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { AlbumDraft } from './album_draft'
import { deleteAlbum } from './album_owner'

/**
 * Both kinds of owner share one edit request, so this number tells it which one is meant.
 */
const AlbumType = { team: 0, competition: 1 }

export class TeamAlbumEditState extends BasicUmengState<{ args: AlbumPageRouter }> {
  readonly draft = this.part(new AlbumDraft({ owner: this.props.args, album: this.props.args.album }))

  getName() {
    return 'TeamAlbumEditView'
  }

  async save(): Promise<void> {
    if (this.draft.checkName()) await this.run(() => this._save(), { failure: '保存失败' })
  }

  delete(): void {
    const rightOnTap = () => {
      G.pop()
      void this.run(() => this._delete(), { failure: '删除失败' })
    }
    G.showCustomDialog({ costs: true, contentText: '确定删除吗？', rightOnTap })
  }

  private async _save(): Promise<void> {
    const { album, isCompetition, sportType } = this.props.args
    const { draft } = this
    const cover = await draft.uploadCover()
    // Only undefined stops the saving: the upload failed or the user left. An album without a
    // cover yields an empty string and is still saved.
    if (cover === undefined) return
    const { name, publicType } = draft
    const type = isCompetition ? AlbumType.competition : AlbumType.team
    const reply = await new RequestTool().team.albumInfoEdit({
      albumID: album?.id,
      albumType: type,
      cover,
      name,
      albumPublicType: publicType,
      sportType,
    })
    // The sheet of choices begins with the stored one.
    if (reply.tell('保存失败') && album) album.publicType = publicType
  }

  private async _delete(): Promise<void> {
    const reply = await deleteAlbum(this.props.args)
    if (reply.tell('删除失败')) this.close()
  }
}
