import { deleteContent, shareContent } from '@/components/content/content_actions'
import { watchGone } from '@/components/content/content_list'
import { RefreshController } from '@/components/lists/refresh_controller'
import { ContentDelModel } from '@/models/content/content_detail_models'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { watchBackground } from '@/platform/app_lifecycle'
import { parseStr } from '@/platform/loose'
import { System } from '@/platform/system'
import { ViewState } from '@/platform/view_state'
import { Refusal } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { FloatPlayPlugin } from '@/utils/host/float_play_plugin'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { Clip } from './clip'

/** Browsers round scroll offsets, so a page at rest may be this far from its place. */
const PAGE_SLACK = 0.01

export interface Tips {
  isShow: boolean
  tipsContent: string
}

/** Nothing for an item that may not be played. */
async function _playAddress({ mediaList }: DisDataModel): Promise<string | undefined> {
  if (!mediaList?.length) return undefined
  const reply = await new RequestTool().matchDetails
    .matchLiveAuth(mediaList[0].videoUrl, { isLive: false })
    .catch(console.warn)
  return reply && reply.status === 1 ? parseStr(reply.data) : undefined
}

export class ShortVideoViewState extends ViewState<{ args: DisDataModel[] }> {
  readonly refreshController = new RefreshController()
  videoList: Clip[] = []
  currentIndex = 0
  isShow = false
  tipsContent = ''
  /** Counts how often the pages were begun anew. */
  generation = 0
  /** Every item met, also the refused ones. */
  private _seen: DisDataModel[] = []
  private _fills = 0
  /** Where the pages were last seen while they glide by themselves after a swipe. */
  private _glidesFrom?: number
  private _hasLeft = false
  private _resumesOnReturn = false
  private _letSleep?: () => void
  private _stopWatchingNet?: () => void

  get currentData(): DisDataModel | undefined {
    return this._current?.data ?? this._seen[0]
  }

  /** More pages may be on their way. */
  get isFilling(): boolean {
    return this._fills > 0
  }

  private get _current(): Clip | undefined {
    return this.videoList[this.currentIndex]
  }

  private get _isMeantToPlay(): boolean {
    return this._current?.state !== 'paused' && !this.isShow
  }

  private get _isGone(): boolean {
    return this._hasLeft || !this.mounted
  }

  async initState(): Promise<void> {
    void FloatPlayPlugin.destroy()
    this._letSleep = this.own(System.keepAwake())
    this.own(watchBackground((inBackground) => this._onLifecycle(inBackground)))
    this.own(watchGone((contentID) => this._drop(contentID)))
    if (NetStateTool.currentState !== 'wifi') G.showMobileNetRemind()
    await this._fill(() => this._start())
  }

  didReturn(lacksSomething: boolean) {
    if (lacksSomething && this.videoList.length === 0 && !this.isFilling) void this._start()
  }

  dispose(): void {
    this._release()
  }

  didPushNext(): void {
    this._resumesOnReturn = this._isMeantToPlay
    this._current?.pause()
  }

  didPopNext(): void {
    if (this._resumesOnReturn) this.resume()
  }

  /** A browser has few connections and decoders: only these pages are drawn and hold media. */
  isNear(index: number): boolean {
    return Math.abs(index - this.currentIndex) <= 1
  }

  onGrab(): void {
    this._glidesFrom = undefined
  }

  onLetGo(position: number): void {
    this._glidesFrom = Math.abs(position - Math.round(position)) > PAGE_SLACK ? position : undefined
  }

  /**
   * `position` is in pages. Dragged on, a page takes over once it is reached; dragged back, at half-way.
   * A glide takes half a second, so the page that it heads for doesn't wait for its end.
   */
  onScroll(position: number): void {
    const from = this._glidesFrom
    if (position === from) return
    const glides = from !== undefined
    if (glides) this.onLetGo(position)
    else if (Math.round(position) === this.currentIndex) return
    const index =
      glides && position > from ? Math.ceil(position - PAGE_SLACK) : Math.floor(position + PAGE_SLACK)
    if (index !== this.currentIndex && this.videoList[index] && !this._isGone) this._show(index)
  }

  /** Plays the clip on screen, unless nobody could see it. */
  resume(): void {
    if (this.isInFront && !this._isGone) this._current?.resume()
  }

  async onLoading(): Promise<void> {
    const { generation } = this
    const items = await this._fetch()
    if (items && generation === this.generation) await this._append(items)
    if (items) this.refreshController.loadComplete()
    else this.refreshController.loadFailed()
  }

  async onRefresh(): Promise<void> {
    if (this.videoList.length === 0) {
      this.refreshController.refreshCompleted()
      return this._fill(() => this._start())
    }
    const items = this._unseen((await this._fetch()) ?? [])
    this.refreshController.refreshCompleted()
    this.refreshController.loadComplete()
    if (items.length === 0 || this._isGone) return
    this._release()
    this._seen = []
    this.currentIndex = 0
    this.generation++
    await this._fill(() => this._append(items))
  }

  onTips({ isShow, tipsContent }: Tips): void {
    if (isShow === this.isShow && tipsContent === this.tipsContent) return
    this.setState(() => Object.assign(this, { isShow, tipsContent }))
  }

  retry(): void {
    this.onTips({ isShow: false, tipsContent: '' })
    this.resume()
  }

  onBackPressed(): void {
    this._leave(this.currentData)
  }

  onShareClicked(data: DisDataModel | undefined, showOwnerEntry: boolean): void {
    if (!data) return
    const onDeleted = () => this.mounted && this._leave(ContentDelModel.of({ contentID: data.contentID }))
    shareContent(data, { showOwnerEntry, shareMenuDeleteTap: () => deleteContent(this, data, onDeleted) })
  }

  /** On a page above. Deleted here, the clip closes the feed. */
  private _drop(contentID: string): void {
    const index = this.videoList.findIndex(({ data }) => data.contentID === contentID)
    if (index < 0 || !this.isCovered) return
    this.videoList.splice(index, 1)[0].release()
    const next = this.currentIndex - Number(index < this.currentIndex)
    this._show(Math.max(0, Math.min(next, this.videoList.length - 1)))
  }

  private _leave(data: unknown): void {
    // A screen that the host opened stays mounted for as long as the host keeps it.
    this._hasLeft = true
    this._letSleep?.()
    for (const clip of this.videoList) clip.stop()
    if (this.isCovered) this.close(data)
    else G.goBackNative({ data })
  }

  private _release(): void {
    for (const clip of this.videoList) clip.release()
    this.videoList = []
  }

  private _onLifecycle(inBackground: boolean): void {
    this._stopWatchingNet?.()
    if (inBackground) {
      this._current?.pause()
      return
    }
    this._stopWatchingNet = this.own(NetStateTool.state.addListener(() => this._onNetChanged()))
    // A clip that was paused waits for a tap, but one that arrived meanwhile has yet to start.
    if (this._isMeantToPlay) this.resume()
  }

  private _onNetChanged(): void {
    if (this._current?.state !== 'playing') return
    if (NetStateTool.currentState === 'mobile') G.showMobileNetRemind()
    else if (NetStateTool.currentState === 'wifi') G.toast('Wi-Fi环境播放')
  }

  /** Nothing when the request fails. */
  private async _fetch(): Promise<DisDataModel[] | undefined> {
    const onError = (error: unknown) => {
      console.warn(error)
      if (error instanceof Refusal) error.tell()
    }
    const batch = await new RequestTool().find.getSmallVideo().catch(onError)
    if (!batch) return undefined
    return (batch.list ?? [])
      .flatMap((block) => block.displayDatas?.slice(0, 1) ?? [])
      .filter((item) => item.mediaList?.[0]?.videoUrl)
  }

  private _unseen(items: DisDataModel[]): DisDataModel[] {
    const ids = new Set(this._seen.map(({ contentID }) => contentID))
    return items.filter(({ contentID }) => !ids.has(contentID) && ids.add(contentID))
  }

  /** What the user has tapped, and more of the kind. */
  private async _start(): Promise<void> {
    const generation = ++this.generation
    const { args } = this.props
    this._seen = [...args]
    const batch = this._fetch()
    await this._admit(args)
    const items = await batch
    if (generation === this.generation) await this._append(items ?? [])
  }

  private async _fill(work: () => Promise<void>): Promise<void> {
    this.setState(() => this._fills++)
    await work()
    this.setState(() => this._fills--)
  }

  private async _append(batch: DisDataModel[]): Promise<void> {
    const { generation } = this
    const items = this._unseen(batch)
    this._seen.push(...items)
    for (const item of items) {
      if (this._isGone || generation !== this.generation) return
      await this._admit([item])
    }
  }

  /** Asks side by side, but adds the pages in the order given. */
  private async _admit(items: DisDataModel[]): Promise<void> {
    const { generation } = this
    const addresses = items.map(_playAddress)
    for (const [n, item] of items.entries()) {
      const address = await addresses[n]
      if (this._isGone || generation !== this.generation) return
      if (!address) continue
      const clip = new Clip(item, address)
      const index = this.videoList.push(clip) - 1
      if (index === 0) this._show(0)
      else if (this.isNear(index)) clip.load()
      this.setState()
    }
  }

  private _show(index: number): void {
    this._current?.pause()
    this.currentIndex = index
    for (const [n, clip] of this.videoList.entries()) {
      clip.data.isCurrent = n === index
      if (!this.isNear(n)) clip.unload()
    }
    this.isShow = false
    this.resume()
    for (const [n, clip] of this.videoList.entries()) if (this.isNear(n)) clip.load()
    this.setState()
  }
}
