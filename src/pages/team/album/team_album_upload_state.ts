import { AlbumItemModel } from '@/models/competition/album_model'
import { UploadMediaDataModel } from '@/models/content/media_models'
import { RequestTool } from '@/request/request_tool'
import { AlbumPageRouter } from '@/routes/entity/team_routers'
import { sendOnce } from '@/service/send_once'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { ImgTool } from '@/utils/media/img_tool'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { addPhotos, RESTRICTED, uploadPicture } from './album_owner'

const MOST_AT_ONCE = 20
/** So that the message is read on the page below. */
const MESSAGE_AFTER_MS = 1000

export class TeamAlbumUploadState extends BasicUmengState<{ args: AlbumPageRouter }> {
  album = this.props.args.album
  photos: UploadMediaDataModel[] = []
  private _isChanged = false

  getName() {
    return 'TeamAlbumUploadView'
  }

  onWillPop(): boolean {
    this.leave()
    return false
  }

  leave(): void {
    this.close(this._isChanged)
  }

  async chooseAlbum(): Promise<void> {
    const chosen = await G.pushNamedCallBack('/teamAlbumChoose', this.props.args)
    if (!chosen) return
    // The page below shows its album's own record, which has to learn of changes made here.
    const { album: shown } = this.props.args
    const album = shown && shown.id === chosen.id ? Object.assign(shown, chosen) : chosen
    this.setState(() => Object.assign(this, { album }))
  }

  async choosePhotos(): Promise<void> {
    const picked = await FileTool.chooseImage({ limitCount: MOST_AT_ONCE, isCompressSize: true })
    if (!picked) return
    const areImages = await Promise.all(picked.map(ImgTool.isImage))
    const paths = picked.filter((path, at) => {
      if (!areImages[at]) G.toast(`不支持的格式${path}`)
      return areImages[at]
    })
    if (paths.length > 0) await this._add(paths)
  }

  /** Whoever has opened something else while the photos were read gets them without the filters. */
  private async _add(paths: string[]): Promise<void> {
    const filtered = this.isCovered ? undefined : await G.pushNamedCallBack('/imageFilterPage', paths)
    const added = (filtered ?? paths).map((file) => UploadMediaDataModel.of({ file }))
    this.setState(() => this.photos.push(...added))
  }

  drop(index: number): void {
    this.setState(() => this.photos.splice(index, 1))
  }

  pickVisibility(): void {
    const { album } = this
    const { isCompetition } = this.props.args
    const choose = (publicType: number) => {
      if (publicType !== album?.publicType) void this.run(() => this._setVisibility(publicType))
    }
    void G.showAlbumPubDialog(album?.publicType ?? RESTRICTED, choose, isCompetition === true)
  }

  async upload(): Promise<void> {
    if (this.photos.length === 0) return G.toast('请添加照片')
    await this.run(() => sendOnce('photos', () => this._upload()), { failure: '上传失败' })
  }

  private async _setVisibility(publicType: number): Promise<void> {
    const { album } = this
    const { sportType } = this.props.args
    const reply = await new RequestTool().team.albumPublicEdit({ AlbumID: album?.id, publicType, sportType })
    if (!reply.tell() || !album) return
    this._isChanged = true
    album.publicType = publicType
  }

  private async _upload(): Promise<void> {
    const owner = AlbumPageRouter.of({ ...this.props.args, album: this.album })
    // Those that a failed attempt has stored aren't sent again.
    for (const photo of this.photos) photo.url ||= (await uploadPicture(owner, photo.file ?? '')) ?? ''
    const items = this.photos.flatMap(({ url, itemType }, sort) =>
      url ? AlbumItemModel.of({ title: '', url, urlThumbnail: url, itemType, sort }) : [],
    )
    const failed = this.photos.filter(({ url }) => !url)
    const failure = `${failed.length}张照片上传失败`
    if (items.length === 0) return G.toast(failure)
    const reply = await addPhotos(owner, items)
    await new Promise((resolve) => setTimeout(resolve, MESSAGE_AFTER_MS))
    if (!reply.okOrToast('上传失败')) return
    const message = failed.length > 0 ? failure : reply.msg
    if (message) G.toast(message)
    this._isChanged = true
    this.photos = failed
    if (failed.length === 0) this.close(true)
  }
}
