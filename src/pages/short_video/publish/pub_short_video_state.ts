/*
 * Holds the state of the publishing page and carries a publication from tap to finish. A tap on
 * publish checks the input, then the video is encoded, given a cover and a mark, uploaded,
 * described as an article and sent. Each stage moves one shared progress value on from where the
 * previous one left it, so their order matters. The preview rests while other pages or a
 * publication are active, and the temporary files go when the page is disposed of.
 */
import { StretchPreview } from '@/components/video/stretch_preview'
import { UserLocationModel } from '@/models/account/user_location_model'
import type { CusMidea } from '@/models/content/media_models'
import { PubArticleModel, RelCircle } from '@/models/content/publish_models'
import { AllCirclePageView } from '@/pages/circle/all_circle_page_view'
import { LocationView } from '@/pages/city/location_view'
import { PubView } from '@/pages/publish/pub_view'
import { CutCoverPageView } from '@/pages/release/cut_cover_page_view'
import { files } from '@/platform/files'
import { ReadableError } from '@/platform/readable_error'
import { System } from '@/platform/system'
import { RequestTool } from '@/request/request_tool'
import type { ShortVideoPageRouter } from '@/routes/entity/page_routers'
import { finishPublishing, publishOnce } from '@/service/finish_publishing'
import { type UploadedVideo, uploadVideo, videoBlock } from '@/service/video_upload'
import { DownloadTool } from '@/utils/files/download_tool'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { VideoTool } from '@/utils/media/video_tool'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { cutAndEncode, grabCover, stampVideo, WORK_FILES } from './process_video'

const SHORT_VIDEO = 2
const DONE_MS = 500

/**
 * The field initialisers already read the props, for the circle and for the source of the preview.
 */
export class PubShortVideoViewState extends BasicUmengState<{ args: ShortVideoPageRouter }> {
  /** Percent. */
  progress = 0
  title = ''
  relCircle = this.props.args.circle
  saveToAlbum = false
  coverFile?: string
  private _location?: UserLocationModel
  /**
   * Frames handed over by the cover page. They are passed back to it the next time it opens and
   * deleted in dispose.
   */
  private _coverFrames: string[] = []
  /**
   * Set once a copy to the album has begun; dispose waits for it before deleting the work files.
   */
  private _albumCopy?: Promise<unknown>
  readonly preview = this.part(new StretchPreview({ repeats: true, source: this._stretch }))

  getName() {
    return 'PubShortVideoView'
  }

  /**
   * True while a task started through run is going. The guards in this class rely on it.
   */
  get isPublishing(): boolean {
    return this.isRunning()
  }

  private get _stretch() {
    const { path = '', trimStart: start, trimEnd: end } = this.props.args
    return { path, start, end }
  }

  /**
   * Remembers the last place announced on the event bus; _describe derives province and city from
   * it. Without an announcement the place stays undefined.
   */
  initState(): void {
    const onPlace = (place: UserLocationModel) => {
      PubView.saveLocationList(place)
      this._location = place
    }
    this.own(G.eventBus.on(UserLocationModel, onPlace))
  }

  /**
   * Answers false during a publication, so that the page isn't left in the middle of it.
   */
  override onWillPop(): boolean {
    return !this.isPublishing
  }

  override dispose(): void {
    const { coverFile = '' } = this
    void FileTool.deleteFilesSafe([coverFile, ...this._coverFrames])
    // The album copy reads one of the work files, so these may go only after it has ended. Its
    // errors are caught where it starts, so a failed copy doesn't prevent the deletion.
    void Promise.resolve(this._albumCopy).then(() => FileTool.deleteFilesSafe(WORK_FILES))
  }

  async onClickCover(): Promise<void> {
    if (this.isPublishing) return
    // The preview is released before the cover page opens on the same video, and started again
    // afterwards if this page is still mounted.
    this.preview.release()
    const {
      path,
      trimStart: startSecond,
      trimEnd: endSecond,
      aspectRatio: widthHeightRatio,
    } = this.props.args
    const cover = await CutCoverPageView.launch({
      args: { path, startSecond, endSecond, widthHeightRatio },
      frames: this._coverFrames,
      onFrames: (frames) => (this._coverFrames = frames),
    })
    // Leaving without a cover, or with one whose file is missing, keeps the earlier choice.
    if (cover && (await files.exists(cover))) this.coverFile = cover
    if (this.mounted) void this.preview.play(this._stretch)
  }

  async selectRelatedCircle(): Promise<void> {
    this.preview.pause()
    const circle = await AllCirclePageView.launch()
    if (circle) {
      const { relatedName, relatedTypeID, relatedType } = circle
      // Takes over just the three fields that a publication needs.
      this.setState(() => (this.relCircle = RelCircle.of({ relatedName, relatedTypeID, relatedType })))
    }
    // The circle can be changed during a publication; the preview then has to stay paused.
    if (!this.isPublishing) this.preview.resume()
  }

  toggleSaveToAlbum(): void {
    if (this.isPublishing) G.toast('正在发布，不能进行该操作')
    else this.setState(() => (this.saveToAlbum = !this.saveToAlbum))
  }

  /**
   * Checks title, circle and sign-in in this order and stops at the first that is lacking. Then it
   * pauses the preview and keeps the device awake for the length of the run.
   */
  async onClickPublish(): Promise<void> {
    if (this.isPublishing) return
    if (!this.title) return void G.toast('标题不能为空')
    if (!this.relCircle) return void G.toast('请选择关联类型')
    if (!G.requireSignIn()) return
    this.preview.pause()
    const letSleep = System.keepAwake()
    const failure = (reason: string) => `Exception: ${reason}`
    const isPublished = await this.run(() => this._publish(), { overlay: false, failure })
    letSleep()
    if (isPublished) return
    // Back to 0 for the next attempt as well: _videoTransform takes a progress of 0 to mean that
    // no cut has reported yet.
    this.setState(() => (this.progress = 0))
    this.preview.resume()
  }

  /**
   * Gives publishOnce the two halves of the work: prepare makes the article from the video, send
   * submits it. No reply gives false, which onClickPublish treats as not published; a refused one
   * throws with the server's message or a general text.
   */
  private async _publish(): Promise<boolean> {
    const prepare = async () => {
      const { video, info, cover } = await this._videoTransform()
      return this._describe(await this._videoUploadOss(video, cover), info, cover)
    }
    const send = (article: PubArticleModel) => new RequestTool().minePublish.publishArticle(article)
    const reply = await publishOnce(this, this.title, [this.props.args, this.relCircle], { prepare, send })
    if (!reply) return false
    if (!reply.ok) throw new ReadableError(reply.msg || '发布失败')
    this._publishProgressChange(100)
    // Leaves 100% on screen for half a second before the page is finished.
    await G.sleep(DONE_MS)
    finishPublishing(reply, this.route, '发布成功')
    return true
  }

  private async _videoTransform() {
    // Cutting fills 0 to 30 and encoding 30 to 60. With a cut, half of the encoding gives 30 + 30
    // * 0.5 = 45.
    const encoded = await cutAndEncode(this.props.args, {
      onCut: (fraction) => this._publishProgressChange(30 * fraction),
      // Without a cut the first report speaks for both steps.
      onTransform: (fraction) =>
        this._publishProgressChange(this.progress === 0 ? 60 * fraction : 30 + 30 * fraction),
    })
    if (this.saveToAlbum) {
      // Not awaited, so publishing goes on while the copy is made. The original must stay, because
      // the cover and the mark are still taken from it. The album gets the video without the mark,
      // and a failure is only logged.
      this._albumCopy = DownloadTool.movePathToAlbum(encoded, { delOrigin: false }).catch(console.warn)
    }
    const info = await VideoTool.getMediaInfp(encoded)
    // A cover chosen by the user wins as long as its file exists. A grabbed one is stored in the
    // same field, so a second attempt can reuse it and dispose deletes it.
    if (!this.coverFile || !(await files.exists(this.coverFile))) {
      this.coverFile = await grabCover(encoded, info)
    }
    this._publishProgressChange(this.progress + 10)
    return { video: await this._stamp(encoded, info), info, cover: this.coverFile }
  }

  /** Never fails: the video is rather published without the mark. */
  private async _stamp(video: string, info: CusMidea): Promise<string> {
    try {
      const stamped = await stampVideo(video, info)
      if (!stamped) console.warn('添加水印失败')
      this._publishProgressChange(this.progress + 10)
      // Falls back to the unmarked video when stamping gave no file.
      return stamped ?? video
    } catch (error) {
      // Also reached when the media info lacks a size or length. The step's 10 percent are then
      // not added.
      console.warn('添加水印失败，', error)
      return video
    }
  }

  private async _videoUploadOss(videoPath: string, coverPath: string): Promise<UploadedVideo> {
    const onVideoUploaded = () => this._publishProgressChange(this.progress + 10)
    const uploaded = await uploadVideo({ title: this.title, videoPath, coverPath, onVideoUploaded })
    // Keeps the total below 100, which is left to _publish. From 60 after encoding, cover, mark
    // and video upload lead to 90; adding 10 would reach 100, so 5 are added and it stops at 95.
    // If stamping threw, it goes from 80 to 90 instead.
    this._publishProgressChange(this.progress + (this.progress + 10 >= 100 ? 5 : 10))
    return uploaded
  }

  /** The title and the circle may have been changed during the run. */
  private async _describe(uploaded: UploadedVideo, info: CusMidea, cover: string): Promise<PubArticleModel> {
    // The size of the cover file, not of the video: 150,000 bytes give "146KB".
    const size = `${Math.round((await files.size(cover)) / 1024)}KB`
    const provinceID = await LocationView.getPublishProvinceID(this._location)
    const cityID = await LocationView.getPublishCityID(this._location)
    // Read after the awaits above, so that the latest values go into the article.
    const { title, relCircle } = this
    return PubArticleModel.of({
      title,
      content: [videoBlock(uploaded, info, { videoID: uploaded.videoID, size, videoDesc: title })],
      articleType: SHORT_VIDEO,
      titleImg: uploaded.cover,
      relatedType: relCircle?.relatedType,
      relatedTypeID: relCircle?.relatedTypeID,
      provinceID,
      cityID,
    })
  }

  private _publishProgressChange(progress: number): void {
    this.setState(() => (this.progress = progress))
    console.debug(`当前发布进度>>>>>>>>>>${progress}`)
  }
}
