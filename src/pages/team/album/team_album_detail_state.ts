/*
 * Runs the page of one album: it loads the photos, keeps the selection, opens the viewer, and
 * downloads or deletes what was chosen. The selection holds only ids, so it is cut down to the
 * listed photos after each load and deletion, and its ids are turned back into photos through the
 * list. The viewer gets a copy of the list, which later pages extend. The page closes itself once
 * its album is gone.
 */
import { PhotoViewEvent } from '@/common/events'
import { PagedList } from '@/components/lists/paged_list'
import { Selection } from '@/components/lists/selection'
import { CusPhotoWidget } from '@/components/pictures/photo_viewer/cus_photo_widget'
import type { AlbumItemModel } from '@/models/competition/album_model'
import { whileHere } from '@/platform/navigator'
import type { AlbumPageRouter } from '@/routes/entity/team_routers'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { StatUtil } from '@/utils/stats/stat_util'
import { deletePhotos, listPhotos } from './album_owner'
import { OpenedAlbum } from './opened_album'

export class TeamAlbumDetailState extends BasicUmengState<{ args: AlbumPageRouter }> {
  readonly selection = new Selection<number | undefined>()
  readonly album = this.part(new OpenedAlbum({ args: this.props.args, shows: 'album' }))
  readonly photos = this.part(
    new PagedList<AlbumItemModel>({
      request: ({ page }) => listPhotos(this.album.args, page),
      keyOf: ({ id }) => id,
      isWhole: !this.props.args.isCompetition,
      keepsRows: this.props.args.isCompetition,
      shows: 'album',
      failure: '',
      onLoaded: (added) => {
        this._retainSelection()
        this._showMore(added)
      },
    }),
  )
  /** What the open viewer pages through. */
  private _viewed: AlbumItemModel[] = []

  getName() {
    return 'TeamAlbumDetailView'
  }

  initState() {
    this.own(this.selection.addListener(() => this.setState()))
    // The phase is 'empty' when OpenedAlbum holds its GONE value, after a deletion or when the
    // owner's list no longer has the album.
    this.own(this.album.addListener(() => this.album.phase === 'empty' && this.close()))
  }

  /** Back first ends a selection. */
  onWillPop(): boolean {
    const { isEditing } = this.selection
    if (isEditing) this.selection.stop()
    return !isEditing
  }

  /**
   * Comparing the counts is enough only because _retainSelection drops ids that have left the
   * list. Pages not loaded yet don't count.
   */
  get allAreSelected(): boolean {
    return this.selection.size === this.photos.items.length
  }

  select(): void {
    if (!this.selection.isEditing) this.selection.toggleEditing()
  }

  toggleAll(): void {
    // Read before clear(): afterwards the size is 0, the getter would answer false for a filled
    // list, and 取消全选 would choose everything again.
    const { allAreSelected, selection } = this
    selection.clear()
    if (!allAreSelected) selection.choose(this._ids)
  }

  tap(photo: AlbumItemModel): void {
    if (this.selection.isEditing) this.selection.toggle(photo.id)
    else this._view(photo)
  }

  async download(): Promise<void> {
    // Taken once, so changes to the selection during the download don't alter what is saved. The
    // pictures follow one another, and a rejected one ends the loop.
    const chosen = this._chosen()
    if (chosen.length === 0) return G.toast('请选择图片')
    const save = async () => {
      for (const { url } of chosen) await FileTool.downloadImage(url)
    }
    await this.run(save, { key: 'download', overlay: false })
  }

  delete(): void {
    const rightOnTap = () => {
      // The selection is tested when the user confirms, not when the dialog opens.
      G.pop()
      if (this.selection.size === 0) G.toast('请选择图片')
      else void this.run(() => this._delete(), { failure: '删除失败' })
    }
    G.showCustomDialog({ costs: true, contentText: '确定删除吗？', rightOnTap })
  }

  async edit(): Promise<void> {
    if (await whileHere(this.album.upToDate('album'))) G.pushNamed('/teamAlbumEdit', this.album.args)
  }

  upload(): void {
    G.pushNamed('/teamAlbumUpload', this.album.args)
  }

  private _view(photo: AlbumItemModel): void {
    const { items } = this.photos
    // The copy keeps _showMore from pushing into the list's own array, and keeps the viewer's
    // indexes valid when rows are removed from the list.
    this._viewed = [...items]
    const urls = items.map(({ url }) => url)
    void CusPhotoWidget.startMyself(urls, items.indexOf(photo), {
      albumItemList: this._viewed,
      needMore: () => void this.photos.loadMore(),
      onPicEvent: (index, isSaved) => this._count(this._viewed[index], isSaved),
    })
  }

  private _showMore(added: readonly AlbumItemModel[]): void {
    // The rows of a first page are the whole list.
    if (added === this.photos.items || added.length === 0) return
    // Grows in the order of the event's addresses: with 30 viewed and 10 added, index 30 is the
    // first new photo, as _count needs.
    this._viewed.push(...added)
    G.eventBus.fire(PhotoViewEvent.of({ urls: added.map(({ url = '' }) => url) }))
  }

  private _count(photo: AlbumItemModel | undefined, isSaved: boolean): void {
    if (!photo) return
    // The shown numbers are raised on the spot, without a reload. A missing count starts from 0
    // and becomes 1.
    if (isSaved) photo.downLoadCount = (photo.downLoadCount ?? 0) + 1
    else photo.clickCount = (photo.clickCount ?? 0) + 1
    StatUtil.albumPic(this.props.args, photo.id?.toString(), isSaved)
    this.setState()
  }

  private get _ids() {
    return this.photos.items.map(({ id }) => id)
  }

  /** In the order in which they were chosen. */
  private _chosen(): AlbumItemModel[] {
    // An id without a listed photo yields an empty array, which flatMap drops.
    const photos = new Map(this.photos.items.map((photo) => [photo.id, photo]))
    return this.selection.ids.flatMap((id) => photos.get(id) ?? [])
  }

  private async _delete(): Promise<void> {
    // The ids are fixed before the request, so exactly the photos that were sent are removed, and
    // only after a reply that succeeded.
    const ids = this._chosen().flatMap(({ id }) => id ?? [])
    const reply = await deletePhotos(this.props.args, ids)
    if (!reply.tell('删除失败')) return
    this.photos.remove(({ id }) => id !== undefined && ids.includes(id))
    this._retainSelection()
  }

  private _retainSelection(): void {
    if (this.photos.items.length === 0) this.selection.stop()
    else this.selection.retain(this._ids)
  }
}
