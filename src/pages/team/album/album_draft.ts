import type { AlbumModel } from '@/models/competition/album_model'
import { ViewState } from '@/platform/view_state'
import type { AlbumPageRouter } from '@/routes/entity/team_routers'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { PUBLIC, RESTRICTED, uploadPicture } from './album_owner'

/** What an album's own two forms edit. */
export class AlbumDraft extends ViewState<{ owner: AlbumPageRouter; album?: AlbumModel }> {
  name = this.props.album?.name ?? ''
  /** A web address, or the path of a picked picture. */
  coverPath = this.props.album?.titleImg ?? ''
  publicType = this.props.album ? (this.props.album.publicType ?? RESTRICTED) : PUBLIC
  private _isPicked = false

  /** Tells the user when it hasn't. */
  checkName(): boolean {
    if (!this.name) G.toast('请输入相册名称')
    return this.name !== ''
  }

  rename(name: string): void {
    this.setState(() => {
      this.name = name
    })
  }

  async pickCover(): Promise<void> {
    const path = await FileTool.chooseOneImageOrVideo({ showCamera: true })
    if (!path) return
    this.setState(() => {
      this.coverPath = path
      this._isPicked = true
    })
  }

  pickVisibility(): void {
    const choose = (publicType: number) =>
      this.setState(() => {
        this.publicType = publicType
      })
    const { album, owner } = this.props
    void G.showAlbumPubDialog(album?.publicType ?? this.publicType, choose, owner.isCompetition === true)
  }

  /** Stores a picked cover and answers its address. Says when that fails; nothing comes of it once the user has left. */
  async uploadCover(): Promise<string | undefined> {
    if (!this._isPicked) return this.coverPath
    const url = await uploadPicture(this.props.owner, this.coverPath)
    if (!this.mounted) return undefined
    if (!url) return void G.toast('相册封面上传失败')
    this.coverPath = url
    this._isPicked = false
    return url
  }
}
