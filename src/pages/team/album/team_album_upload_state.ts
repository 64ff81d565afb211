/*
 * Holds the photos chosen for an album and sends them in two stages: each picture is uploaded for
 * an address, then the addresses are added to the album in one request. upload() hands these
 * stages to sendOnce as prepare and send, with _areStored as the way to find what an earlier try
 * has stored. A photo's url is the mark they share: without one it still has to be uploaded.
 * Photos leave the list once they are known to be in the album, and the form closes when none is
 * left.
 */
import { AlbumItemModel } from '@/models/competition/album_model'
import { UploadMediaDataModel } from '@/models/content/media_models'
import { RequestTool } from '@/request/request_tool'
import type { AlbumPageRouter } from '@/routes/entity/team_routers'
import { pagesOf } from '@/service/find_sent'
import { sendOnce } from '@/service/send_once'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { addPhotos, listPhotos, RESTRICTED, uploadPicture } from './album_owner'
import { OpenedAlbum } from './opened_album'

/**
 * Limits one pick, not the form: choosePhotos appends, so picks of 20 and then 5 leave 25 photos.
 */
const MOST_AT_ONCE = 20
/** So that the message is read on the page below. */
const MESSAGE_AFTER_MS = 1000

export class TeamAlbumUploadState extends BasicUmengState<{ args: AlbumPageRouter }> {
  readonly album = this.part(new OpenedAlbum({ args: this.props.args, shows: 'album' }))
  photos: UploadMediaDataModel[] = []
  private _hasSent = false

  getName() {
    return 'TeamAlbumUploadView'
  }

  async chooseAlbum(): Promise<void> {
    const chosen = await G.pushNamedCallBack('/teamAlbumChoose', this.props.args)
    if (chosen) this.setState(() => (this.album.value = chosen))
  }

  async choosePhotos(): Promise<void> {
    const paths = await FileTool.chooseImage({ limitCount: MOST_AT_ONCE })
    if (!paths) return
    // Whoever has opened something else while the photos were read gets them without the filters.
    const filtered = this.isCovered ? undefined : await G.pushNamedCallBack('/imageFilterPage', paths)
    // Leaving the filter page without a result keeps the photos as they were picked.
    const added = (filtered ?? paths).map((file) => UploadMediaDataModel.of({ file }))
    this.setState(() => this.photos.push(...added))
  }

  drop(index: number): void {
    this.setState(() => this.photos.splice(index, 1))
  }

  pickVisibility(): void {
    const album = this.album.value
    const { isCompetition } = this.props.args
    // Picking the level that the album already has sends no request.
    const choose = (publicType: number) => {
      if (publicType !== album?.publicType) void this.run(() => this._setVisibility(publicType))
    }
    void G.showAlbumPubDialog(album?.publicType ?? RESTRICTED, choose, isCompetition === true)
  }

  /**
   * A partial success leaves the form open with the rest. Say _areStored finds two of three photos
   * and the third has no address: it answers true with one photo left, so send runs again for that
   * one.
   */
  async upload(): Promise<void> {
    if (this.photos.length === 0) return G.toast('请添加照片')
    const send = async (): Promise<boolean | undefined> => {
      const isDone = await sendOnce({
        deed: `photos ${this.album.value?.id}`,
        prepare: () => this._upload(),
        send: (items) => this._add(items),
        find: () => this._areStored(),
      })
      // What an earlier try has put there needn't be all.
      return isDone && this.photos.length > 0 ? send() : isDone
    }
    if (await this.run(send, { failure: '上传失败' })) this.close()
  }

  private async _setVisibility(publicType: number): Promise<void> {
    const album = this.album.value
    const { sportType } = this.props.args
    const reply = await new RequestTool().team.albumPublicEdit({ albumID: album?.id, publicType, sportType })
    if (reply.tell() && album) album.publicType = publicType
  }

  /** Drops what the last try has put into the album. Answers whether that was all it had, if this form made it. */
  private async _areStored(): Promise<boolean> {
    // Without a request from this form, photos with the same names in the album would prove
    // nothing.
    if (!this._hasSent) throw new Error('they are of another form')
    const target = this.album.args
    for await (const stored of pagesOf((page) => listPhotos(target, page))) {
      const names = stored.map(({ url = '' }) => FileTool.getFileNameByPath(url))
      // Photos without an address stay, as they were never sent. The others are compared by file
      // name, not by the whole address.
      this.photos = this.photos.filter(({ url }) => !url || !names.includes(FileTool.getFileNameByPath(url)))
    }
    if (this.photos.some(({ url }) => url)) return false
    if (this.photos.length === 0) G.toast('上传成功')
    return true
  }

  /** Whoever goes back meanwhile adds nothing. */
  private async _upload(): Promise<AlbumItemModel[] | undefined> {
    const target = this.album.args
    for (const photo of this.photos) {
      // Those that a failed attempt has uploaded aren't sent again.
      photo.url ||= (await uploadPicture(target, photo.file ?? '')) ?? ''
      if (!this.mounted) return undefined
    }
    // sort is the index among all photos, so a failed upload leaves a gap but keeps the order:
    // with the second of three missing, the items get 0 and 2.
    const items = this.photos.flatMap(({ url, itemType }, sort) =>
      url ? AlbumItemModel.of({ title: '', url, urlThumbnail: url, itemType, sort }) : [],
    )
    if (items.length > 0) return items
    return void G.toast(`${this.photos.length}张照片上传失败`)
  }

  /** Answers whether the album has all photos. */
  private async _add(items: AlbumItemModel[]): Promise<boolean | undefined> {
    // Set before the request, so that _areStored can look for the photos even when the answer is
    // lost.
    this._hasSent = true
    const reply = await addPhotos(this.album.args, items)
    await new Promise((resolve) => setTimeout(resolve, MESSAGE_AFTER_MS))
    if (!reply.okOrToast('上传失败')) return undefined
    // Those without an address weren't among the items. With two of five missing, three are added,
    // the two stay in the form and the answer is false.
    const failed = this.photos.filter(({ url }) => !url)
    const message = failed.length > 0 ? `${failed.length}张照片上传失败` : reply.msg
    if (message) G.toast(message)
    this.photos = failed
    return failed.length === 0
  }
}
