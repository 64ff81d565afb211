import { PhotoViewEvent } from '@/common/events'
import { PagedList, type PageStart } from '@/components/lists/paged_list'
import { Selection } from '@/components/lists/selection'
import { CusPhotoWidget } from '@/components/pictures/photo_viewer/cus_photo_widget'
import { AlbumItemModel } from '@/models/competition/album_model'
import { RequestTool } from '@/request/request_tool'
import type { AlbumPageRouter } from '@/routes/entity/team_routers'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { StatUtil } from '@/utils/stats/stat_util'
import { deletePhotos } from './album_owner'

export class TeamAlbumDetailState extends BasicUmengState<{ args: AlbumPageRouter }> {
  readonly selection = new Selection<number | undefined>()
  readonly photos = this.part(
    new PagedList<AlbumItemModel>({
      request: (start) => this._request(start),
      keyOf: ({ id }) => id,
      keepsRows: this.props.args.isCompetition,
      failure: '',
      onLoaded: (added) => {
        this.selection.retain(this._ids)
        this._showMore(added)
      },
    }),
  )
  private _isChanged = false
  /** What the open viewer pages through. */
  private _viewed: AlbumItemModel[] = []

  getName() {
    return 'TeamAlbumDetailView'
  }

  initState() {
    this.own(this.selection.addListener(() => this.setState()))
  }

  /** Back first ends a selection. */
  onWillPop(): boolean {
    if (this.selection.isEditing) this.selection.stop()
    else this.leave()
    return false
  }

  leave(): void {
    this.close(this._isChanged)
  }

  get allAreSelected(): boolean {
    return this.selection.size === this.photos.items.length
  }

  select(): void {
    if (!this.selection.isEditing) this.selection.toggleEditing()
  }

  toggleAll(): void {
    const { allAreSelected, selection } = this
    selection.clear()
    if (!allAreSelected) selection.choose(this._ids)
  }

  tap(photo: AlbumItemModel): void {
    if (this.selection.isEditing) this.selection.toggle(photo.id)
    else this._view(photo)
  }

  async download(): Promise<void> {
    const chosen = this._chosen()
    if (chosen.length === 0) return G.toast('请选择图片')
    const save = async () => {
      for (const { url } of chosen) await FileTool.downloadImage(url)
    }
    await this.run(save, { key: 'download', overlay: false })
  }

  delete(): void {
    const rightOnTap = () => {
      G.pop()
      if (this.selection.size === 0) G.toast('请选择图片')
      else void this.run(() => this._delete(), { failure: '删除失败' })
    }
    G.showCustomDialog({ contentText: '确定删除吗？', rightOnTap })
  }

  async edit(): Promise<void> {
    const result = await G.pushNamedCallBack('/teamAlbumEdit', this.props.args)
    if (!result) return
    if (result === true) return this.close(true)
    // The form has edited the very record that this page shows.
    this._isChanged = true
    this.setState()
  }

  async upload(): Promise<void> {
    if (!(await G.pushNamedCallBack('/teamAlbumUpload', this.props.args))) return
    this._isChanged = true
    await this.photos.reload()
  }

  private async _request({ page }: PageStart<AlbumItemModel>) {
    const { isCompetition, album, sportType, teamID } = this.props.args
    const { competition, team } = new RequestTool()
    if (isCompetition) return competition.albumItemData({ AlbumID: album?.id, Page: page, sportType })
    const reply = await team.albumItemData({ AlbumID: album?.id, sportType, TeamID: teamID })
    return { items: reply.okOrToast() ? reply.rows(AlbumItemModel) : undefined, hasMore: false }
  }

  private _view(photo: AlbumItemModel): void {
    const { items } = this.photos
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
    this._viewed.push(...added)
    G.eventBus.fire(PhotoViewEvent.of({ urls: added.map(({ url = '' }) => url) }))
  }

  private _count(photo: AlbumItemModel | undefined, isSaved: boolean): void {
    if (!photo) return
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
    const photos = new Map(this.photos.items.map((photo) => [photo.id, photo]))
    return this.selection.ids.flatMap((id) => photos.get(id) ?? [])
  }

  private async _delete(): Promise<void> {
    const ids = this._chosen().flatMap(({ id }) => id ?? [])
    const reply = await deletePhotos(this.props.args, ids)
    if (!reply.tell('删除失败')) return
    this._isChanged = true
    this.selection.clear()
    this.photos.remove(({ id }) => id !== undefined && ids.includes(id))
    if (this.photos.items.length === 0) this.selection.stop()
    // The pages that follow have moved up by as many photos.
    else if (this.props.args.isCompetition) await this.photos.refresh()
  }
}
