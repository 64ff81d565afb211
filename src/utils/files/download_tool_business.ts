/*
 * Takes a video from the user's tap through permission, authorisation and transfer into the album.
 * A video has two keys: the MD5 of its page address without the query names its history row, while
 * the signed address finds its record and its progress model. `_start` and `resume` both register
 * the progress before `_run`, since the observers find the task through it. A finished file goes
 * onto the pending list first and into the album second, so the steps at the start of the app can
 * finish what was interrupted.
 */
import { DownloadHistoryDaoProvider } from '@/dao/download_history_dao_provider'
import {
  DownloadState,
  HistoryDownload,
  KvlPath,
  VideoDownloadMediaInfo,
} from '@/models/content/download_models'
import { DownloadEventModel } from '@/models/content/media_models'
import { Platform } from '@/platform/host'
import type { Json } from '@/platform/model'
import { whileHere } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { oneAtATime } from '@/platform/one_at_a_time'
import { isTold } from '@/platform/view_state'
import { VideoDownloadModelNoti } from '@/provider/video_download_model_noti'
import type { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { PermissionTool } from '@/utils/host/permission_tool'
import { StatUtil } from '@/utils/stats/stat_util'
import { DownloadTool } from './download_tool'
import { FileTool } from './file_tool'
import { storageExplanation } from './storage_texts'
import { VideoDownloadTool } from './video_download_tool'

/**
 * `matchID` and `sportType` go along with the authorisation; `visitMap` is for statistics only,
 * and without it no visit is recorded.
 */
interface MatchVideo {
  matchID?: number
  sportType?: number
  visitMap?: Json
}

const FAILED = '下载失败，请重新尝试下载'
const REFUSED =
  '相册权限被禁用，这项功能需要这些权限，才能使用，如需使用该功能，请前往设置->隐私->相册中授予Korvel该权限'
const REDRAW_MS = 100

const _progress = () => Provider.of(VideoDownloadModelNoti)
/**
 * Nothing once the progress model is gone, so `_show` ignores changes that arrive after
 * `delModelByUrl`.
 */
const _taskOf = ({ url = '' }: VideoDownloadMediaInfo) => _progress().getProgressModel(url)?.path
const _historyOf = (pageUrl: string) =>
  new DownloadHistoryDaoProvider().getDownload(FileTool.getUrlToMd5(pageUrl))

/** The records whose progress has not been shown yet. */
const _unshown = new Set<VideoDownloadMediaInfo>()
/** The history ids of the downloads that are being authorised and registered. */
const _starting = new Set<string>()

function _show(info: VideoDownloadMediaInfo): void {
  // Taken off here too, so a record that completes or fails before the redraw isn't shown again by
  // the timer.
  _unshown.delete(info)
  const md5 = _taskOf(info)?.urlMd5
  if (md5) _progress().changeProgress(info, md5)
}

function _onChange(info: VideoDownloadMediaInfo): void {
  if (info.downloadState === DownloadState.downloading) {
    // Only the first change of a batch sets the timer. Changes at 0, 30 and 60 ms are thus shown
    // together at 100 ms, each record once.
    if (_unshown.size === 0) setTimeout(() => _unshown.forEach(_show), REDRAW_MS)
    _unshown.add(info)
    return
  }
  _show(info)
  if (info.downloadState === DownloadState.completed) void DownloadToolBusiness.loadFinish(info)
}

function _onFail(_: string, info: VideoDownloadMediaInfo): void {
  G.toast(`视频[${FileTool.getFileNameByPath(info.playPath ?? '')}]下载失败！`)
  // Before the model is deleted, because `_show` needs it to find the task.
  _show(info)
  _progress().delModelByUrl(info.url ?? '')
}

function _run(info: VideoDownloadMediaInfo): void {
  // The observers have to be in place before the transfer starts, or its first changes would go
  // unnoticed.
  VideoDownloadTool.instance.setDownloadObserver(_onChange, _onFail)
  VideoDownloadTool.instance.startDownload(info).catch(() => _onFail(FAILED, info))
}

function _mayStart(pageUrl: string | undefined): pageUrl is string {
  if (!pageUrl) G.toast('下载链接为空！')
  return !!pageUrl && G.requireSignIn()
}

async function _start(
  pageUrl: string,
  name: string | undefined,
  authorise: () => Promise<Reply>,
  visitMap?: Json,
) {
  const id = FileTool.getUrlToMd5(pageUrl)
  // The ID leaves out the query, so a second tap is dropped even if its address is signed
  // differently.
  if (_starting.has(id)) return
  _starting.add(id)
  try {
    const { status, data: url, msg } = await authorise()
    // A reply can have status 1 and still carry no address, so the data is checked as well. The
    // `finally` below frees the ID on this way out too.
    if (status !== 1 || typeof url !== 'string' || !url) return G.toast(msg ?? FAILED)
    if (visitMap) StatUtil.visitRecord('集锦回放下载', { arguments: visitMap })

    // Every authorisation signs a new address, so an earlier attempt is found through its history row.
    const tool = VideoDownloadTool.instance
    const earlier = await _historyOf(pageUrl)
    // Has to come before the lookup by the new address, which would otherwise miss the earlier
    // record and begin with an empty one.
    if (earlier?.url) await tool.changeAddress(earlier.url, url)
    const info = (await tool.getVideoDownloadMediaInfo(url)) ?? VideoDownloadMediaInfo.of({ url })
    await DownloadToolBusiness.save(info, pageUrl, name)
    G.toast('开始下载')
    _run(info)
  } catch (error) {
    console.warn(error)
    if (!isTold(error)) G.toast(FAILED)
  } finally {
    _starting.delete(id)
  }
}

/** From the wish to download a video to the video in the album. Every outcome is toasted. */
export class DownloadToolBusiness {
  /** Whether a download of the video has ever been started. Records know only its signed addresses. */
  static async isKnown(pageUrl: string | undefined): Promise<boolean> {
    // A history that can't be read counts as unknown, so the download goes on without the
    // question.
    return !!pageUrl && !!(await _historyOf(pageUrl).catch(() => undefined))
  }

  /** `videoDownload`, after a question if this video has been downloaded before. */
  static async checkVideoReDownload(
    url: string | undefined,
    name: string | undefined,
    video: MatchVideo = {},
  ): Promise<void> {
    await oneAtATime(`download ${url}`, async () => {
      const isKnown = await whileHere(DownloadToolBusiness.isKnown(url))
      // `isKnown` itself answers only true or false, so `undefined` comes from `whileHere` and
      // ends the run; false goes on without a question.
      if (isKnown === undefined) return
      const texts = { title: '重新下载', leftBtnText: '否', rightBtnText: '是' }
      if (isKnown && !(await G.showConfirmDialog('已下载过当前视频，是否重新下载？', undefined, texts)))
        return
      await DownloadToolBusiness.videoDownload(url, name, video)
    })
  }

  static async videoDownload(url: string | undefined, name: string | undefined, video: MatchVideo = {}) {
    if (!_mayStart(url)) return
    const explanation = Platform.isIOS ? undefined : storageExplanation('照片')
    if (!(await PermissionTool.request('videos', { explanation, refusal: REFUSED }))) return
    const { visitMap, matchID, sportType } = video
    const options = { isLive: false, matchID, sportType }
    const authorise = () =>
      new RequestTool().matchDetails.matchLiveAuth(FileTool.removeUrlParams(url), options)
    // Gets the full address, as the ID drops the query by itself; only the authorisation is sent
    // the shortened one.
    await _start(url, name, authorise, visitMap)
  }

  /** A clip of a court's camera. */
  static async venueVideoDownload(
    url: string | undefined,
    stadiumID: number | string | undefined,
    name: string | undefined,
  ) {
    if (!_mayStart(url) || !(await PermissionTool.request('videos'))) return
    const options = { isLive: false, stadiumID: String(stadiumID ?? '') }
    // No `visitMap` is passed, so clips leave no visit record.
    await _start(url, name, () => new RequestTool().matchDetails.matchLiveAuth(url, options))
  }

  /** Goes on with a paused or failed download of the history, also after a restart. */
  static async resume(row: HistoryDownload): Promise<void> {
    const { id, name, url: old = '' } = row
    // Without a new signature the old address is used once more.
    const url = (await new RequestTool().matchDetails.signUrl(FileTool.removeUrlParams(old))) ?? old
    await VideoDownloadTool.instance.changeAddress(old, url)
    // The row has to follow the record to its new address, since `_start` and the next `resume`
    // look for the record under `row.url`.
    row.url = url
    await new DownloadHistoryDaoProvider().update(row)
    const stored = await VideoDownloadTool.instance.getVideoDownloadMediaInfo(url)
    const medialnfo = stored ?? VideoDownloadMediaInfo.of({ url })
    // The row's ID is the MD5 that `save` gave it, so progress and history keep the same key.
    _progress().startProgress(KvlPath.of({ urlMd5: id, name, medialnfo }))
    _run(medialnfo)
  }

  /** Registers a download, in the place of an earlier one of the same video. */
  static async save(
    medialnfo: VideoDownloadMediaInfo,
    pageUrl: string,
    title: string | undefined,
  ): Promise<KvlPath> {
    const urlMd5 = FileTool.getUrlToMd5(pageUrl)
    // The extension comes from the signed address without its query: `a.mp4?x=1` with the title
    // `决赛` gives `决赛_`, six random letters and `.mp4`.
    const task = KvlPath.of({ name: FileTool.getNameWithTitle(medialnfo.url, title), urlMd5, medialnfo })
    const history = new DownloadHistoryDaoProvider()
    // Otherwise a finished file of the earlier attempt could still go into the album at the next
    // start.
    G.removeDownloadVideoUnComplete(task)
    // The old row has the same ID as the new one, so it has to go before the insert.
    await history.deleteTaskById(urlMd5)
    await history.insert(HistoryDownload.fromKvlPath(task))
    G.eventBus.fire(DownloadEventModel.of({ id: urlMd5 }))
    _progress().startProgress(task)
    return task
  }

  static async loadFinish(info: VideoDownloadMediaInfo): Promise<void> {
    const task = _taskOf(info)
    if (!task) return
    // Noted before the move, so that `syncDownloadUnComplete` can repeat it if the app closes
    // meanwhile. `taskFileToAlbum` takes the entry off once the album has the video.
    G.saveDownloadVideoUnComplete(task)
    const isSaved = await DownloadTool.taskFileToAlbum(task).catch(console.warn)
    G.toast(isSaved ? '视频下载完成，已保存到相册！' : '视频下载失败！')
    // Last, as the task was found through this model; afterwards further changes of the record are
    // ignored.
    _progress().delModelByUrl(info.url ?? '')
  }

  /** At the start: what was still running is paused. */
  static syncDownloadDB(): Promise<void> {
    return VideoDownloadTool.instance.appStartUpdateStatusMediaInfo()
  }

  /** At the start: what was complete goes into the album. */
  static async syncDownloadUnComplete(): Promise<void> {
    for (const download of G.getDownloadVideoUnComplete()) {
      // One after the other, and a failure is only logged, so it doesn't keep the remaining videos
      // from their turn.
      await DownloadTool.taskFileToAlbum(download).catch(console.warn)
    }
  }
}
